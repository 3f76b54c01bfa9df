/*
 * Keeps the host's pointers without copying or freeing what they point to.
 */
#include "core/ProvincialTaxManager.h"

CProvincialTaxManager::~CProvincialTaxManager() = default;

void CProvincialTaxManager::setTaxFormInfo(TaxData_T1New* t1, TaxData_Sch5* schedule5)
{
    m_pT1 = t1;
    m_pSch5 = schedule5;
}

void CProvincialTaxManager::setDepInfo(DependantInfoStruct* dependants)
{
    m_pDepInfo = dependants;
    // Called last, so an override already finds the new table in m_pDepInfo.
    OnDepInfoSet();
}
