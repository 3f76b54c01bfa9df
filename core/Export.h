/*
 * Exports marked declarations when Wrenfold_EXPORTS is defined, and imports them otherwise.
 */
#pragma once
#include <QtGlobal>

#ifdef Wrenfold_EXPORTS
#define WRENFOLD_API Q_DECL_EXPORT
#else
#define WRENFOLD_API Q_DECL_IMPORT
#endif
