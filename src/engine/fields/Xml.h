#pragma once

#include <pugixml.hpp>

#include "engine/fields/DataError.h"
#include "engine/fields/Values.h"

// Records to and from XML. Words are attributes, records are child elements, a list is a run of elements of one name.
// A list of words may also stand in one attribute, separated by commas.
namespace engine {

enum class UnknownNames { Skip, Refuse };

// One document that is being read; turns a place in it into a line for the error text.
class XmlSource {
public:
    // `text` must be UTF-8, whatever its declaration says. Throws DataError where it is not well formed.
    XmlSource(std::string text, std::string fileName, UnknownNames unknown = UnknownNames::Skip);
    virtual ~XmlSource() = default;

    pugi::xml_node Root() const { return document.document_element(); }
    [[noreturn]] void Fail(pugi::xml_node at, const std::string& trouble) const;

    void ReadRecord(pugi::xml_node node, const RecordType& type, void* record) const;
    const std::string& FileName() const { return fileName; }

protected:
    // Held by what calls itself for elements inside others: a file must not be able to use up the stack.
    class Level {
    public:
        Level(const XmlSource& source, pugi::xml_node node);
        ~Level() { --depth; }
        Level(const Level&) = delete;

    private:
        int& depth;
    };

    // One word from an attribute or the text of an element.
    virtual void ReadWord(pugi::xml_node at, const char* name, std::string_view text, const TextType& type,
                          void* value) const;

private:
    bool ReadAttribute(pugi::xml_node node, pugi::xml_attribute attribute, const Field& field, void* record) const;
    void ReadElement(pugi::xml_node node, const ValueType& type, void* value) const;

    std::string text;
    std::string fileName;
    UnknownNames unknown;
    mutable int depth = 0;
    pugi::xml_document document;
};

struct XmlStyle {
    bool skipDefaults = false; // leaves out attributes that hold what a new record holds
    bool indent = true;
};

void WriteXmlRecord(pugi::xml_node node, const RecordType& type, const void* record, const XmlStyle& style);
std::string PrintXml(const pugi::xml_document& document, const XmlStyle& style);

// Any other root than `root` is an error.
template <HasFields T>
T ReadXml(std::string text, const std::string& fileName, std::string_view root,
          UnknownNames unknown = UnknownNames::Skip) {
    XmlSource source(std::move(text), fileName, unknown);
    if (source.Root().name() != root)
        source.Fail(source.Root(),
                    "the root is \"" + std::string(source.Root().name()) + "\", not \"" + std::string(root) + "\"");
    T record;
    source.ReadRecord(source.Root(), RecordOf<T>(), &record);
    return record;
}

template <HasFields T> std::string WriteXml(const T& record, const char* root, const XmlStyle& style = {}) {
    pugi::xml_document document;
    WriteXmlRecord(document.append_child(root), RecordOf<T>(), &record, style);
    return PrintXml(document, style);
}

} // namespace engine
