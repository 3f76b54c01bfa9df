#pragma once
#include "host/TaxReturn.h"

enum class FileProblem { None, CannotRead, NotAReturn, Damaged, NewerProgram, WrongPassword, NoMemory };

QString describe(FileProblem problem);

/** The bytes of a return file, encrypted when there is a password. None when it would not open again. */
QByteArray packReturn(const Household& household, const QString& password);

/** Unpacks a file into `household`, which a problem leaves as it was. */
FileProblem unpackReturn(const QByteArray& file, const QString& password, Household& household);

FileProblem openReturn(const QString& path, const QString& password, Household& household);

/** Replaces the file only once the new one is complete. Returns what went wrong, or an empty text. */
QString saveReturn(const QString& path, const QString& password, const Household& household);
QString saveFile(const QString& path, const QByteArray& contents);
