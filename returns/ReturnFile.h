#pragma once
#include "returns/TaxReturn.h"

enum class FileProblem { None, CannotRead, NotAReturn, Damaged, NewerProgram, EarlierYear, ThisYear, WrongPassword, NoMemory };

QString describe(FileProblem problem);

/** The bytes of a return file, encrypted when there is a password. None when it would not open again. */
QByteArray packReturn(const Household& household, const QString& password);

/** Which returns to open. One of an earlier year holds that year's results: it is only good to start a new year from. */
enum class OfYear { This, Earlier, ThisOrEarlier };

/** Whether a return can start with this name: there is no such file yet, but its folder. */
bool isForNewReturn(const QString& path);

/** Unpacks a file into `household`, which a problem leaves as it was. */
FileProblem unpackReturn(const QByteArray& file, const QString& password, Household& household, OfYear year = OfYear::This);

FileProblem openReturn(const QString& path, const QString& password, Household& household, OfYear year = OfYear::This);

/** What tells a return file from every other: its mark and checksum. Nothing where there is no file. */
QByteArray sealOf(const QString& path);

/** Replaces the file only once the new one is complete, and keeps a new one private. Returns what went wrong, or an empty text. */
QString saveReturn(const QString& path, const QString& password, const Household& household);
QString saveFile(const QString& path, const QByteArray& contents);
