#pragma once
#include "core/T1.h"

/** A return without a fault: someone aged 40, single, living in Toronto the whole year. */
struct SampleReturn {
    ReturnInfo info;
    TaxData_T1New t1;

    SampleReturn()
    {
        info.province = Ontario;
        t1.setReturn(&info);
        t1.fld_FirstName = CString("Maple");
        t1.fld_LastName = CString("Birch");
        t1.fld_iFirstTimeFiler = t1.fld_iLastnameChanged = TaxData_T1New::No;
        t1.fld_Addr = CString("12 Elm Street");
        t1.fld_LargerCity = CString("Toronto");
        t1.fld_iProvResidence = Ontario;
        t1.fld_PostCode = CString("M5V 2T6");
        t1.fld_SinNum = CString("046454286");
        t1.fld_DOB = QDate(1984, 5, 17);
        t1.fld_nLanguage = 0;
        t1.fld_nForeignProperty = TaxData_T1New::No;
        t1.fld_m_iSameNameAddrAsLastYear = TaxData_T1New::Yes;
        t1.fld_nMaritalStatus = TaxData_T1New::Single;
        t1.m_dProrateDaysBasic = t1.m_dProrateDaysOther = t1.m_dProrateDaysYear = t1.m_dDaysInYear = 366;
    }
};
