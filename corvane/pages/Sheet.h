#pragma once
#include "corvane/pages/PageBuilder.h"

class QGridLayout;
class QuestionLayout;

/** A column of a sheet that only shows its amounts. */
template <class Row> struct Computed {
    CFloatField Row::*amount;
};

/** One whose cells have a tip. */
template <class Row> struct Explained {
    CFloatField Row::*amount;
    const char* tip;
};

/**
 * A sheet on a page that `LineLayout` sets out: rows of cells under heads. Each word fills the next cell of its row, from left to
 * right. The Tab key leads along the row, the arrow keys along the column. Screen readers tell a cell by its heads, the heading above
 * its row and the row's caption or number.
 */
class CORVANE_API Sheet : public PageWords<Sheet> {
public:
    struct Head {
        Head(const char* text, int columns = 1) : text(text), columns(columns) {}
        Head(const char* text, std::vector<Head> below) : text(text), below(std::move(below)) {}

        /** One text over several columns, which screen readers tell apart by these. */
        static Head over(const char* text, std::vector<const char*> names);

        const char* text;
        int columns = 0;
        std::vector<Head> below;                    // which share it
        std::vector<const char*> names;             // of the columns, where the text isn't theirs alone
    };
    /** The first head is that of the captions. All cells are about the same, if anything. */
    Sheet(PageBuilder* page, QGridLayout* grid, const std::vector<Head>& heads, const char* about = "");

    /** Stands above the next rows, until a gap or a further heading. */
    Sheet& heading(const char* text);
    void gap();
    /** The sign stands before each of the row's cells, the item after the last column. */
    Sheet& row(const char* caption = "", const char* sign = "", const char* item = "");
    Sheet& row(int number);
    /** Rows to type into, with a column for each of these members of a row, or for `Computed` and `Explained` ones. */
    template <class Row, int Count, class... Column> Sheet& rows(Rows<Row, Count>& all, Column... columns)
    {
        for (Row& each : all) {
            row();
            (cell(each, columns), ...);
        }
        return *this;
    }
    template <class Row, int Count, class... Column> Sheet& numberedRows(Rows<Row, Count>& all, Column... columns)
    {
        for (Row& each : all) {
            row(each.number);
            (cell(each, columns), ...);
        }
        return *this;
    }
    /** From the next cell on, this line code stands in place of the row's sign. */
    Sheet& code(const char* code);
    /** A cell with the line code of the next one. */
    Sheet& codeCell(const char* code);

    Sheet& amount(CFloatField& field) { return addInput<DoubleLineEdit>(field), *this; }
    Sheet& total(CFloatField& field) { return amount(field).shown(); }
    Sheet& shown();                                                     // Tab passes over it
    Sheet& check(CBoolField& field) { return check(field, ""); }
    using PageWords::check;
    Sheet& fixed(const char* text);
    /** Cells that stay empty. The caption reaches over the first ones, and stands at their right as that of a total, or at the left. */
    Sheet& space(int cells = 1, Qt::Alignment caption = Qt::AlignRight);
    /** In place of a row. */
    QuestionLayout questions(std::initializer_list<int> widths);

private:
    template <class Row, class Owner, class Field> void cell(Row& row, Field Owner::*column) { input(row.*column); }
    template <class Row, class Owner> void cell(Row& row, Computed<Owner> column) { total(row.*column.amount); }
    template <class Row, class Owner> void cell(Row& row, Explained<Owner> column) { amount(row.*column.amount).tip(column.tip); }
    void input(CStringField& field) { text(field); }
    void input(CDateField& field) { date(field); }
    void input(CFloatField& field) { amount(field); }
    void input(CProvinceField& field) { province(field); }
    void addHead(const Head& head, const char* above);
    void alignHead(Qt::Alignment side);                                 // of the last cell's column
    void startRow(const char* caption, const QString& line);
    void place(QWidget* input) override;
    void placeInCell(QWidget* widget);
    void nameNextCell();

    QGridLayout* const m_grid;
    std::vector<std::vector<const char*>> m_heads;      // of each column, from the top
    const char* const m_about;
    const char* m_heading = "";
    const char* m_caption = "";                         // of the row, like the sign
    const char* m_sign = "";
    int m_row = 1;                                      // below the heads
    int m_column = 0;                                   // of the last cell, 0 for the caption
    int m_unnamed = 0;                                  // rows so far without caption and item
};
