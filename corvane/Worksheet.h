#pragma once
#include "corvane/Fields.h"

/** Supporting amounts behind one line of a form, which holds the worksheet as a member. Its fields are stored with the form's. */
class CORVANE_API CWSBaseData : public FieldOwner {
public:
    explicit CWSBaseData(const FieldPlace& place = {}, const char* name = "") : FieldOwner(place, name) {}

    /** Totals the worksheet. */
    virtual int Calculate() { return 0; }
    /** The same on a page of its own, between the calculations of the whole return. */
    void recalculate();
    /** What the user has to correct before leaving the worksheet; empty if nothing. */
    virtual const char* mistake() const { return ""; }
    void copyFrom(const CWSBaseData& other);            // another class changes nothing

protected:
    ~CWSBaseData() = default;                           // destroyed only as a member, never through this class
    CWSBaseData& operator=(const CWSBaseData&) = default;
};

/** Declares a worksheet of a form or of a row. The class takes over the constructor: `using CWSBaseData::CWSBaseData;` */
#define WORKSHEET(Type, name) Type name{this, #name}
