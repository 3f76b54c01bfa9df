/*
 * Defines the default constructor out of line, inside the library itself.
 */
#include "core/Wrenfold.h"

Wrenfold::Wrenfold() = default;
