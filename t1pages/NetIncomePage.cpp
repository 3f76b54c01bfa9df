#include "t1pages/T1Pages.h"
#include "worksheets/WorksheetPages.h"

TaxForm_T1New_tab3::TaxForm_T1New_tab3(const PageTab& tab, CTaxData_Form* form, QWidget* parent) : BaseTaxPage(tab, form, parent)
{
    contents.setOutLater([this] { setOut(); });
}

void TaxForm_T1New_tab3::setOut()
{
    auto& f = formAs<TaxData_T1New>();
    LineLayout page(this);
    page.title("Step 3 - Net income", 12);
    page.outer("15000", "Enter your total income from the previous page.", "36").total(f.fld_150_1);
    page.note("Pension adjustment");
    page.aside("20600", "(box 52 of all T4 slips and box 034 of all T4A slips)").amount(f.fld_206);
    page.note("Registered pension plan deduction");
    page.inner("20700", "(box 20 of all T4 slips and box 032 of all T4A slips)", "37").total(f.fld_207)
        .opens(f.fld_ws_207, "Field 20700 - Registered Pension Deduction Worksheet");
    page.inner("20800+", "RRSP/pooled registered pension plan (PRPP) deduction (Schedule 7)", "38").amount(f.fld_208).from(Sch7);
    page.inner("20805+", "FHSA deduction (Schedule 15 and attach receipts)", "39").amount(f.fld_20805).from(Sch15);
    page.aside("20810", "PRPP employer contributions (amount from your PRPP contribution receipts)").amount(f.fld_20810);
    page.inner("21000+", "Deduction for elected split-pension amount (Form T1032)", "40").amount(f.fld_PensionSplitDeduction)
        .from(T1032);
    page.inner("21200+", "Annual union, professional, or like dues (receipts and box 44 of all T4 slips)", "41").total(f.fld_212)
        .opens(f.fld_ws_212, "Field 21200 - Union Dues Worksheet")
        .tip("Also liability insurance that your profession requires.");
    page.inner("21300+", "Universal child care benefit repayment (box 12 of all RC62 slips)", "42").total(f.fld_213)
        .opens(f.fld_ws_213, "Field 21300 - UCCB Repayment Amount Worksheet");
    page.inner("21400+", "Child care expenses (Form T778)", "43").amount(f.fld_214).from(T778);
    page.inner("21500+", "Disability supports deduction (Form T929)", "44").amount(f.fld_215).from(T929);
    page.gap();
    page.note("Gross business investment loss");
    page.aside("21698", "").word("To June 24").amount(f.fld_21698);
    page.aside("21699", "").word("From June 25").amount(f.fld_21699);
    page.inner("21700+", "Allowable deduction", "45").total(f.fld_21700)
        .opens(f.fld_ws_217, "Field 21700 - Allowable Business Investment Loss Worksheet");
    page.aside("", "Unused moving expenses of previous years, from your last Form T1-M").amount(f.fld_219A)
        .tip("Line 30 of that form. Line 21900 then has the sum of all that you deduct for moves.");
    page.inner("21900+", "Moving expenses", "46").amount(f.fld_219).from(T1M);
    page.note("Support payments made to a spouse or former spouse, or for children");
    page.inner("22000+", "", "47").beside("Total", "21999").amount(f.fld_21999)
        .tip("All regular support that you paid under a court order or written agreement, also for children.")
        .word("Allowable deduction").amount(f.fld_220)
        .tip("What a court order or written agreement has you pay regularly for a spouse or former spouse. What is for children doesn't"
             " count, unless the order or agreement is from before May 1997.");
    page.inner("22100+", "Carrying charges and interest expenses (Federal Worksheet)", "48").amount(f.fld_221).from(WS_D1);
    page.inner("22200+", "Deduction for CPP or QPP contributions on self-employment and other earnings"
                         " (Schedule 8 or Form RC381)", "49").amount(f.fld_222).from(Sch8);
    page.inner("22215+", filled("Deduction for CPP or QPP enhanced contributions on employment income"
                                " (Schedule 8 or Form RC381) (max $%1)", Tax::EnhancedPensionPlans), "50").amount(f.fld_22215).from(Sch8);
    page.inner("22400+", "Exploration and development expenses (Form T1229)", "51").amount(f.fld_224).from(T1229);
    page.note("Other employment expenses (only those on no form; tools, a car or a home office: Form T777)");
    page.inner("22900+", "", "52").beside("", "").amount(f.fld_ws_229_other)
        .tip("What no form or slip claims, such as salary that you repaid for a time when you didn't work. A lawyer counts only for getting"
             " pay that you are owed.").total(f.fld_229)
        .notice("Field 22900 - Other Employment Expenses",
                "Add regular form T777 - Statement of Employment Expenses"
                "\n\n"
                "For long-haul trucking, please add form TL2. You can have several of them.",
                T777)
        .tip("From tax form T777, TL2, box 77 of T4 slip, or box 36 of T4PS slip.");
    page.inner("23100+", "Clergy residence deduction (Form T1223)", "53").amount(f.fld_231).from(T1223);
    page.inner("23200+", "Other deductions", "54").word("Specify:").text(f.fld_232_specify)
        .tip(OtherDeductionTip).total(f.fld_232)
        .opens(f.fld_ws_23200, "Field 23200 - Other Deduction Worksheet").tip(OtherDeductionTip);
    page.inner("23300=", "Add lines 37 to 54.").total(f.fld_233).carry("-", "55");
    page.title("Net income before adjustments", 10);
    page.outer("23400=", "Line 36 minus line 55 (if negative, enter '0')", "56").total(f.fld_234);
    page.outer("23500-", "Social benefits repayment:", "57").bold(8).total(f.fld_235).from(WS_D1);
    page.title("Net income", 10);
    page.outer("23600=", "Line 56 minus line 57 (if negative, enter '0')", "58").total(f.fld_236);
    page.note("(If this amount is negative, you may have a non-capital loss. See Form T1A)");
    page.gap();
    page.title("Step 4 - Taxable income", 12);
    page.outer("", "Enter your net income from line 58.", "59").total(f.fld_236_1);
    page.inner("24400", "Canadian Forces personnel and police deduction (box 43 of all T4 slips)", "60").amount(f.fld_244);
    page.inner("24900+", "Security options deductions (boxes 39, 41, 91 and 92 of T4 slips or see Form T1212)", "61")
        .total(f.fld_249).opens(f.fld_ws_24900, "Field 24900 - Security Options Deduction Worksheet");
    page.inner("24901+", "Additional deduction for security options (Federal Worksheet)", "62").amount(f.fld_24901)
        .from(WS_D1);
    page.inner("25000+", "Other payments deduction (line 14700, less any supplements of line 14600 that you repay on line 23500)", "63")
        .amount(f.fld_250).onlyIf([&f] { return !f.CalculateLine250IfEqLine14700(); });         // otherwise it equals line 14700
    page.inner("25100+", "Limited partnership losses of other years", "64").total(f.fld_251)
        .opens(f.fld_ws_25100, "Field 25100 - Limited Partnership Loss Worksheet");
    page.inner("25200+", "Non-capital losses of other years", "65").total(f.fld_252)
        .opens(f.fld_ws_25200, "Field 25200 - Non-capital Loss Worksheet");
    page.inner("25300+", "Net capital losses of other years", "66").amount(f.fld_253);
    page.inner("25395+", "Capital gains deduction for qualifying business transfer (Form T2048)", "67").amount(f.fld_25395);
    page.inner("25400+", "Capital gains deduction (Form T657)", "68").amount(f.fld_254).from(T657);
    page.inner("25500+", "Northern residents deductions (Form T2222)", "69").amount(f.fld_255).from(T2222);
    page.inner("25600+", "Additional deductions (Specify:)", "70").text(f.fld_256_specify).total(f.fld_256)
        .opens(f.fld_ws_25600, "Field 25600 - Additional Deduction Worksheet");
    page.inner("25700=", "Add lines 60 to 70.").total(f.fld_257).carry("-", "71");
    page.outer("=", "Line 59 minus line 71 (if negative, enter '0')", "72").total(f.fld_AfterF25700);
    page.outer("25999+", "Capital gains reduction add-back (from Schedule 3)", "73").total(f.fld_25999);
    page.outer("26000=", "Line 72 plus line 73", "74").total(f.fld_260).word("Taxable income").bold(10);
}
