#include "forms/special/T1153.h"

CTaxData_T1153::CTaxData_T1153() : CTaxData_Form(T1153) {}
