#pragma once
#include "core/Export.h"

/** Constructing one does nothing, but binds a program to the library even if it uses none of its forms. */
class WRENFOLD_API Wrenfold {
public:
    Wrenfold();
};
