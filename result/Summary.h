#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** One of the things that the preparer charges for. The first is the return itself, which needs no description. */
struct InvoiceItem : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CStringField, fld_item_spec, .maxLength = 80);
    FIELD(CBoolField, fld_item_notax);
    FIELD(CFloatField, fld_item);
};

/**
 * What came of the return, on a page for the taxpayer, with the letter and the invoice of a tax preparer. The host fills it from the
 * other forms after each calculation, and hands it to the provincial library.
 *
 * A number in a name is that of the line when lines had three digits, or four on some forms: `field_101` is line 10100 of the return,
 * `fld_6625` line 66250 of the T1A.
 */
class WRENFOLD_API TaxData_T1KSNew : public CTaxData_Form {
public:
    TaxData_T1KSNew();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate01() override;
    void Serialize(unsigned version, const CString& text, MyDataStream& stream) override;

    /** Empties the copy of the return, but for what other years and programs may ask for. */
    void resetT1Part();
    /** What the return ends with, a refund or a balance. */
    const char* resultName() const;
    double result() const { return TaxRefund.isPresent() ? TaxRefund : TaxBalanceDue; }
    /** Such as ", pay by April 30, 2025"; empty where nothing is owing, or not yet known. */
    QString whenToPay() const;

    // The taxpayer and the spouse
    FIELD(CStringField, fld_SIN, .maxLength = 10);
    FIELD(CStringField, fld_Phone, .maxLength = 16);
    FIELD(CStringField, FirstName, .maxLength = 40);
    FIELD(CStringField, LastName, .maxLength = 40);
    FIELD(CStringField, FullName, .maxLength = 80);
    FIELD(CStringField, field_TP_name, .maxLength = 80);                // as on an envelope
    FIELD(CStringField, field_TP_name2, .maxLength = 80);
    FIELD(CStringField, field_preparer, .maxLength = 80);
    FIELD(CStringField, AuditLegalTxt, .maxLength = 160);
    FIELD(CStringField, Addr, .maxLength = 80);
    FIELD(CStringField, Careof, .maxLength = 80);
    FIELD(CStringField, LargerPOBox, .maxLength = 80);
    FIELD(CStringField, LargerCity, .maxLength = 80);
    FIELD(CStringField, Province, .maxLength = 40);                     // of the mailing address, like the three above
    FIELD(CStringField, PostCode, .maxLength = 8);
    FIELD(CIntField, fld_iTaxProv, .initial = -1);                      // on December 31
    FIELD(CIntField, nLanguage, .initial = -1);
    FIELD(CDateField, DOD);
    FIELD(CIntField, nMaritalStatus, .initial = -1);
    FIELD(CStringField, SinNumOfSpouse, .maxLength = 10);
    FIELD(CStringField, FirstNameSpouse, .maxLength = 40);
    FIELD(CStringField, EFileNumber, .maxLength = 20);
    FIELD(CStringField, EFileConfirmation, .maxLength = 40);
    FIELD(CDateField, DateOfSavingFile, .yearly = true);
    FIELD(CDateField, DOB);
    FIELD(CBoolField, bSpouseSelfEmp);
    FIELD(CBoolField, m_bMarritalChange);
    FIELD(CDateField, SpouseDOB);
    FIELD(CFloatField, SpouseIncomeLine236);
    FIELD(CFloatField, fld_5229, .since = 65959);
    FIELD(CFloatField, fld_5230);                                       // gain from foreclosures and repossessions
    FIELD(CFloatField, SpouseIncomeLine260);
    FIELD(CIntField, nForeignProperty, .initial = -1);
    FIELD(CIntField, nElectoral, .initial = -1);
    FIELD(CBoolField, IsRefund);
    FIELD(CIntField, m_iSameNameAddrAsLastYear, .initial = -1);
    FIELD(CBoolField, m_bRefundTransfer);

    // What the page shows
    FIELD(CFloatField, field_101, .line = 101);
    FIELD(CFloatField, field_104, .line = 104);
    FIELD(CFloatField, field_126, .line = 126);
    FIELD(CFloatField, field_selfinc);                                  // net income from self-employment
    FIELD(CFloatField, field_130, .line = 130);
    FIELD(CFloatField, field_150, .line = 150);
    FIELD(CSecretField, fld_ws_savePassword, .maxLength = 18);          // typed here for the return file, which the host locks with it
    FIELD(CFloatField, field_420, .line = 420);
    FIELD(CFloatField, field_428, .line = 428);
    FIELD(CFloatField, fld_totaltax);
    FIELD(CFloatField, fld_TotalPayable);

    // Benefits, which a provincial library estimates when their boxes are ticked
    FIELD(CBoolField, fld_GST_switch);
    FIELD(CFloatField, fld_GST_credit);
    FIELD(CBoolField, fld_CCTB_switch);
    FIELD(CFloatField, fld_CCTB);
    FIELD(CBoolField, fld_TrilliumBenefit_switch);
    FIELD(CFloatField, fld_TrilliumBenefit);
    FIELD(CBoolField, fld_ProvChildBenefit_switch);
    FIELD(CFloatField, fld_ProvChildBenefit);
    FIELD(CFloatField, fld_RRSP_Limit_NextYear);
    FIELD(CBoolField, fld_CAI_switch);
    FIELD(CFloatField, fld_cai);                                        // carbon rebate of the year
    FIELD(CFloatField, fld_cai_quarter);

    // Instalments of next year, which are only stored
    FIELD(CBoolField, fld_bInstalment);
    FIELD(CFloatField, fld_instalment1);
    FIELD(CFloatField, fld_instalment2);
    FIELD(CFloatField, fld_instalment3);
    FIELD(CDateField, fld_instalment4_date, .yearly = true);
    FIELD(CFloatField, fld_instalment4);

    // Income
    FIELD(CFloatField, field_102, .line = 102);
    FIELD(CFloatField, field_113, .line = 113);
    FIELD(CFloatField, field_114, .line = 114);
    FIELD(CFloatField, field_152);                                      // disability benefits in line 11400
    FIELD(CFloatField, field_115, .line = 115);
    FIELD(CFloatField, field_116, .line = 116);
    FIELD(CFloatField, field_117, .line = 117);
    FIELD(CFloatField, field_119, .line = 119);
    FIELD(CFloatField, field_120, .line = 120);
    FIELD(CFloatField, field_121, .line = 121);
    FIELD(CFloatField, field_122, .line = 122);
    FIELD(CFloatField, field_125, .line = 125);
    FIELD(CFloatField, field_160, .line = 160);
    FIELD(CFloatField, field_127, .line = 127);
    FIELD(CFloatField, field_156, .line = 156);
    FIELD(CFloatField, field_128, .line = 128);
    FIELD(CFloatField, field_129, .line = 129);
    FIELD(CFloatField, field_12905, .line = 12905);
    FIELD(CFloatField, field_12906, .line = 12906);
    FIELD(CFloatField, field_13010, .line = 13010);
    FIELD(CStringField, field_taxyear, .maxLength = 40);
    FIELD(CFloatField, field_162, .line = 162);
    FIELD(CFloatField, field_135, .line = 135);
    FIELD(CFloatField, field_164, .line = 164);
    FIELD(CFloatField, field_137, .line = 137);
    FIELD(CFloatField, field_166, .line = 166);
    FIELD(CFloatField, field_139, .line = 139);
    FIELD(CFloatField, field_168, .line = 168);
    FIELD(CFloatField, field_141, .line = 141);
    FIELD(CBoolField, field_farmincome_section31);
    FIELD(CFloatField, field_170, .line = 170);
    FIELD(CFloatField, field_143, .line = 143);
    FIELD(CFloatField, field_144, .line = 144);
    FIELD(CFloatField, field_145, .line = 145);
    FIELD(CFloatField, field_146, .line = 146);
    FIELD(CFloatField, field_147, .line = 147);

    // Deductions
    FIELD(CFloatField, field_206, .line = 206);
    FIELD(CFloatField, field_207, .line = 207);
    FIELD(CFloatField, field_208, .line = 208);
    FIELD(CFloatField, field_20805, .line = 20805);
    FIELD(CFloatField, field_209, .line = 209);
    FIELD(CFloatField, field_210, .line = 210);
    FIELD(CFloatField, field_212, .line = 212);
    FIELD(CFloatField, field_213, .line = 213);
    FIELD(CFloatField, field_214, .line = 214);
    FIELD(CFloatField, field_215, .line = 215);
    FIELD(CFloatField, field_21699, .line = 21699);
    FIELD(CFloatField, field_217, .line = 217);
    FIELD(CFloatField, field_219A);
    FIELD(CFloatField, field_219, .line = 219);
    FIELD(CFloatField, field_21999, .line = 21999);
    FIELD(CFloatField, field_220, .line = 220);
    FIELD(CFloatField, field_221, .line = 221);
    FIELD(CFloatField, field_222, .line = 222);
    FIELD(CFloatField, field_22215, .line = 22215);
    FIELD(CFloatField, field_224, .line = 224);
    FIELD(CFloatField, field_229, .line = 229);
    FIELD(CFloatField, field_231, .line = 231);
    FIELD(CStringField, field_232_specify, .maxLength = 120);
    FIELD(CFloatField, field_232, .line = 232);
    FIELD(CFloatField, field_233, .line = 233);
    FIELD(CFloatField, field_234, .line = 234);
    FIELD(CFloatField, field_235, .line = 235);
    FIELD(CFloatField, field_236, .line = 236);
    FIELD(CFloatField, field_244, .line = 244);
    FIELD(CFloatField, field_248, .line = 248);
    FIELD(CFloatField, field_249, .line = 249);
    FIELD(CFloatField, field_250, .line = 250);
    FIELD(CFloatField, field_251, .line = 251);
    FIELD(CFloatField, field_252, .line = 252);
    FIELD(CFloatField, field_253, .line = 253);
    FIELD(CFloatField, field_254, .line = 254);
    FIELD(CFloatField, field_255, .line = 255);
    FIELD(CFloatField, field_256, .line = 256);
    FIELD(CStringField, field_256_specify, .maxLength = 40);
    FIELD(CFloatField, field_257, .line = 257);
    FIELD(CFloatField, field_260, .line = 260);
    FIELD(CFloatField, field_licensed_260);

    // Refund or balance owing
    FIELD(CFloatField, field_421, .line = 421);
    FIELD(CFloatField, field_422, .line = 422);
    FIELD(CFloatField, field_430, .line = 430);                         // employment insurance on self-employment, line 42120
    FIELD(CFloatField, field_432, .line = 432);
    FIELD(CFloatField, field_435, .line = 435);
    FIELD(CFloatField, field_437, .line = 437);
    FIELD(CFloatField, field_438, .line = 438);
    FIELD(CFloatField, field_439, .line = 439);
    FIELD(CFloatField, field_440, .line = 440);
    FIELD(CFloatField, field_441, .line = 441);
    FIELD(CFloatField, field_448, .line = 448);
    FIELD(CFloatField, field_449, .line = 449);
    FIELD(CFloatField, field_450, .line = 450);
    FIELD(CFloatField, field_452, .line = 452);
    FIELD(CFloatField, field_453, .line = 453);
    FIELD(CFloatField, field_454, .line = 454);
    FIELD(CFloatField, field_456, .line = 456);
    FIELD(CFloatField, field_457, .line = 457);
    FIELD(CFloatField, field_468, .line = 468);
    FIELD(CFloatField, field_469, .line = 469);
    FIELD(CFloatField, field_476, .line = 476);
    FIELD(CFloatField, field_479, .line = 479);
    FIELD(CFloatField, field_482, .line = 482);
    FIELD(CFloatField, field_483, .line = 483);
    FIELD(CFloatField, TaxRefund, .line = 484);
    FIELD(CFloatField, TaxBalanceDue, .line = 485);
    FIELD(CFloatField, field_taxrate);
    FIELD(CFloatField, field_465);
    FIELD(CFloatField, field_466);

    // What next year starts with
    FIELD(CFloatField, fld_unused_RRSP);
    FIELD(CFloatField, fld_T1M_CarryForward);
    FIELD(CFloatField, fld_CNIL1);                                      // cumulative net investment loss
    FIELD(CFloatField, fld_CNIL2);
    FIELD(CFloatField, fld_CapitalLoss);
    FIELD(CFloatField, fld_FarmLoss);
    FIELD(CFloatField, fld_Tuition_Unused_Fed);
    FIELD(CFloatField, fld_Tuition_Unused_Prov);
    FIELD(CFloatField, field_180);

    // Tax preparer
    FIELD(CStringField, fld_profname, .maxLength = 160);
    FIELD(CStringField, fld_profaddr1, .maxLength = 80);
    FIELD(CStringField, fld_profaddr2, .maxLength = 80);
    FIELD(CStringField, fld_profphone, .maxLength = 20);

    // Federal credits and tax
    FIELD(CFloatField, fld_300);
    FIELD(CFloatField, fld_301);
    FIELD(CFloatField, fld_303);
    FIELD(CFloatField, fld_304);
    FIELD(CFloatField, fld_305);
    FIELD(CFloatField, fld_307);
    FIELD(CFloatField, fld_367);
    FIELD(CFloatField, fld_308);
    FIELD(CFloatField, fld_310);
    FIELD(CFloatField, fld_312);
    FIELD(CFloatField, fld_317, .since = 65953);
    FIELD(CFloatField, fld_CAN_emp_amt, .since = 65808);
    FIELD(CFloatField, fld_365);
    FIELD(CFloatField, fld_368);
    FIELD(CFloatField, fld_31285);
    FIELD(CFloatField, fld_369);
    FIELD(CFloatField, fld_313);
    FIELD(CFloatField, fld_31350);
    FIELD(CFloatField, fld_314);
    FIELD(CFloatField, fld_316, .line = 316);
    FIELD(CFloatField, fld_318);
    FIELD(CFloatField, fld_319);
    FIELD(CFloatField, fld_323);
    FIELD(CFloatField, fld_324);
    FIELD(CFloatField, fld_326);
    FIELD(CFloatField, fld_330, .line = 330);
    FIELD(CFloatField, fld_331, .line = 331);
    FIELD(CFloatField, fld_332);
    FIELD(CFloatField, fld_335);
    FIELD(CFloatField, fld_338);
    FIELD(CFloatField, fld_349);
    FIELD(CFloatField, fld_350, .line = 350);
    FIELD(CFloatField, fld_409);
    FIELD(CFloatField, fld_410);
    FIELD(CFloatField, fld_412);
    FIELD(CFloatField, fld_413);
    FIELD(CFloatField, fld_414);
    FIELD(CFloatField, fld_424);
    FIELD(CFloatField, fld_425);
    FIELD(CFloatField, fld_427);
    FIELD(CFloatField, fld_431);
    FIELD(CFloatField, fld_433);
    FIELD(CFloatField, fld_445);

    // What completes the lists on the page
    FIELD(CFloatField, fld_OtherIncome);
    FIELD(CFloatField, fld_OtherPayable);
    FIELD(CFloatField, fld_Overpaid);                                   // contributions and premiums
    FIELD(CFloatField, fld_TransferToQuebec);                           // as it reduces the credits
    FIELD(CFloatField, fld_OtherCredits);

    // Schedule 2
    FIELD(CFloatField, fld_351);
    FIELD(CFloatField, fld_353);
    FIELD(CFloatField, fld_355);
    FIELD(CFloatField, fld_357);
    FIELD(CFloatField, fld_360);
    FIELD(CFloatField, fld_361, .since = 65860);

    // Schedule 3
    FIELD(CFloatField, fld_106);
    FIELD(CFloatField, fld_107);
    FIELD(CFloatField, fld_109);
    FIELD(CFloatField, fld_110);
    FIELD(CFloatField, fld_123);
    FIELD(CFloatField, fld_124);
    FIELD(CFloatField, fld_131);
    FIELD(CFloatField, fld_132);
    FIELD(CFloatField, fld_136);
    FIELD(CFloatField, fld_138);
    FIELD(CFloatField, fld_151);
    FIELD(CFloatField, fld_153);
    FIELD(CFloatField, fld_154);
    FIELD(CFloatField, fld_155);
    FIELD(CFloatField, fld_158);
    FIELD(CFloatField, fld_159);
    FIELD(CFloatField, fld_161);
    FIELD(CFloatField, fld_173);
    FIELD(CFloatField, fld_174);
    FIELD(CFloatField, fld_176);
    FIELD(CFloatField, fld_178);
    FIELD(CFloatField, fld_195);

    // Schedule 7
    FIELD(CFloatField, fld_240);
    FIELD(CFloatField, fld_245, .line = 245);
    FIELD(CFloatField, fld_246);
    FIELD(CFloatField, fld_247);
    FIELD(CBoolField, fld_259);
    FIELD(CFloatField, fld_262);
    FIELD(CFloatField, fld_263);
    FIELD(CBoolField, fld_264);

    // Schedule 8
    FIELD(CFloatField, fld_371);
    FIELD(CFloatField, fld_373);

    // Schedule 9
    FIELD(CFloatField, fld_337);
    FIELD(CFloatField, fld_339);
    FIELD(CFloatField, fld_340);
    FIELD(CFloatField, fld_342);

    // Schedule 11
    FIELD(CFloatField, fld_320);
    FIELD(CFloatField, fld_321);
    FIELD(CFloatField, fld_322);
    FIELD(CFloatField, fld_327);

    // Further schedules
    FIELD(CFloatField, fld_167);
    FIELD(CFloatField, fld_169);
    FIELD(CFloatField, fld_133);
    FIELD(CFloatField, fld_148);
    FIELD(CFloatField, fld_443);
    FIELD(CFloatField, fld_446);

    // T1A: losses carried back
    FIELD(CFloatField, fld_6625);
    FIELD(CFloatField, fld_6626);
    FIELD(CFloatField, fld_6627);
    FIELD(CFloatField, fld_6630);
    FIELD(CFloatField, fld_6631);
    FIELD(CFloatField, fld_6632);
    FIELD(CFloatField, fld_6636);
    FIELD(CFloatField, fld_6637);
    FIELD(CFloatField, fld_6638);
    FIELD(CFloatField, fld_6642);
    FIELD(CFloatField, fld_6643);
    FIELD(CFloatField, fld_6644);
    FIELD(CFloatField, fld_6648);
    FIELD(CFloatField, fld_6649);
    FIELD(CFloatField, fld_6650);
    FIELD(CDateField, fld_6655);

    // Account for direct deposit
    FIELD(CStringField, fld_460, .maxLength = 10);
    FIELD(CStringField, fld_461, .maxLength = 10);
    FIELD(CStringField, fld_462, .maxLength = 20);
    FIELD(CBoolField, fld_463);
    FIELD(CStringField, fld_471, .maxLength = 10);
    FIELD(CStringField, fld_472, .maxLength = 10);
    FIELD(CStringField, fld_473, .maxLength = 20);

    // Lines of provincial returns
    FIELD(CBoolField, fld_5600);
    FIELD(CBoolField, fld_5601);
    FIELD(CBoolField, fld_5602);
    FIELD(CBoolField, fld_5603);
    FIELD(CBoolField, fld_5605);
    FIELD(CBoolField, fld_5606);
    FIELD(CBoolField, fld_5607);
    FIELD(CBoolField, fld_5608);
    FIELD(CBoolField, fld_5609);
    FIELD(CBoolField, fld_5610);
    FIELD(CBoolField, fld_5611);
    FIELD(CBoolField, fld_5614);
    FIELD(CFloatField, fld_5804);
    FIELD(CFloatField, fld_5808);
    FIELD(CFloatField, fld_5812);
    FIELD(CFloatField, fld_5816);
    FIELD(CFloatField, fld_5820);
    FIELD(CFloatField, fld_5821);
    FIELD(CFloatField, fld_5822);
    FIELD(CFloatField, fld_5824);
    FIELD(CFloatField, fld_5828);
    FIELD(CFloatField, fld_5832);
    FIELD(CFloatField, fld_5829, .since = 65953);
    FIELD(CFloatField, fld_5838, .since = 65860);
    FIELD(CFloatField, fld_5833, .since = 65860);
    FIELD(CFloatField, fld_5836);
    FIELD(CFloatField, fld_5840);
    FIELD(CFloatField, fld_5844, .line = 5844);
    FIELD(CFloatField, fld_5848);
    FIELD(CFloatField, fld_5850);
    FIELD(CFloatField, fld_5852);
    FIELD(CFloatField, fld_5856);
    FIELD(CFloatField, fld_5860);
    FIELD(CFloatField, fld_5864);
    FIELD(CFloatField, fld_5868);
    FIELD(CFloatField, fld_5872);
    FIELD(CFloatField, fld_5876);
    FIELD(CFloatField, fld_5880);
    FIELD(CFloatField, fld_5884);
    FIELD(CFloatField, fld_5896);
    FIELD(CFloatField, fld_6150);
    FIELD(CFloatField, fld_6370);
    FIELD(CFloatField, fld_6080);
    FIELD(CFloatField, fld_6081);
    FIELD(CFloatField, fld_6083);
    FIELD(CFloatField, fld_6085);
    FIELD(CFloatField, fld_6097);
    FIELD(CFloatField, fld_6099);
    FIELD(CFloatField, fld_6140);
    FIELD(CFloatField, fld_6175);
    FIELD(CFloatField, fld_6177);
    FIELD(CFloatField, fld_6178);
    FIELD(CFloatField, fld_6179);
    FIELD(CFloatField, fld_6180);
    FIELD(CFloatField, fld_6195);
    FIELD(CFloatField, fld_6197);
    FIELD(CFloatField, fld_6199);
    FIELD(CFloatField, fld_6269);
    FIELD(CFloatField, fld_6275);
    FIELD(CFloatField, fld_6276);
    FIELD(CFloatField, fld_6280);
    FIELD(CFloatField, fld_6338);
    FIELD(CFloatField, fld_6339);
    FIELD(CFloatField, fld_6340);
    FIELD(CFloatField, fld_6341);
    FIELD(CFloatField, fld_6342);
    FIELD(CFloatField, fld_6355);
    FIELD(CFloatField, fld_6360);
    FIELD(CFloatField, fld_6361);
    FIELD(CFloatField, fld_6362);
    FIELD(CFloatField, fld_6363);
    FIELD(CFloatField, fld_6368);
    FIELD(CFloatField, fld_6374);
    FIELD(CFloatField, fld_6376);
    FIELD(CFloatField, fld_6384);
    FIELD(CFloatField, fld_6881);
    FIELD(CFloatField, fld_6033);
    FIELD(CFloatField, fld_6035);
    FIELD(CFloatField, fld_6049);
    FIELD(CFloatField, fld_6050);
    FIELD(CFloatField, fld_6051);
    FIELD(CFloatField, fld_6053);
    FIELD(CFloatField, fld_6054);
    FIELD(CBoolField, fld_6089);
    FIELD(CFloatField, fld_6090);
    FIELD(CFloatField, fld_6095);
    FIELD(CFloatField, fld_6105);
    FIELD(CFloatField, fld_6110);
    FIELD(CFloatField, fld_6112);
    FIELD(CFloatField, fld_6114);
    FIELD(CFloatField, fld_6116);
    FIELD(CFloatField, fld_6120);
    FIELD(CFloatField, fld_6122);
    FIELD(CFloatField, fld_6124);
    FIELD(CFloatField, fld_6126);
    FIELD(CFloatField, fld_6130);
    FIELD(CIntField, fld_6326, .initial = -1);
    FIELD(CStringField, fld_6327, .maxLength = 10);
    FIELD(CFloatField, fld_6328);
    FIELD(CFloatField, fld_6329);
    FIELD(CFloatField, fld_5901);
    FIELD(CFloatField, fld_5902);
    FIELD(CFloatField, fld_5903);
    FIELD(CFloatField, fld_5905);
    FIELD(CFloatField, fld_5907);
    FIELD(CFloatField, fld_5909);
    FIELD(CFloatField, fld_5912);
    FIELD(CFloatField, fld_5914);
    FIELD(CFloatField, fld_5916);
    FIELD(CFloatField, fld_5918);
    FIELD(CFloatField, fld_5920);

    // Letter and invoice. They stay for next year, but for the amounts.
    FIELD(CStringField, clnt_lter_sgmt, .maxLength = 32000);
    FIELD(CStringField, fld_InvNumber, .maxLength = 20, .yearly = true);
    Rows<InvoiceItem, 8> items{this};
    FIELD(CFloatField, fld_sub_total);
    FIELD(CPercentField, fld_tax_rate, .decimals = 4, .yearly = false);     // in percent
    FIELD(CFloatField, fld_fee_tax);
    FIELD(CFloatField, fld_fee_total);

    // Not stored: what the host knows
    bool m_bEstimatesBenefits = false;                                  // a provincial library does, and tells before the pages are made
    bool m_bLacksProvincialTax = false;
    bool m_bSpouseOwes = false;                                         // as that return tells, if it is in the file
    bool m_bRepaysAdvances = false;                                     // of the workers benefit, which line 42000 has with the tax
    bool m_bHasPassword = false;                                        // the return file
    QString m_keptForLater;                                             // such as "donations $420.00"; empty in a last return

private:
    void completeLists();
    void calculateInvoice();
};
