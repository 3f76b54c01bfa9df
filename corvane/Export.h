#pragma once
#include <QtGlobal>

#ifdef Corvane_EXPORTS
#define CORVANE_API Q_DECL_EXPORT
#else
#define CORVANE_API Q_DECL_IMPORT
#endif
