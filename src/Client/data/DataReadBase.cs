using System.Xml;

namespace Qinglan;

/// <summary>Reads one table. Most readers derive from <see cref="TableReader{TRecord}"/>.</summary>
/// <remarks>The rows of several tables are read at the same time on worker threads. Whatever a row needs beyond its own table is therefore fetched in
/// the constructor, on the main thread, or listed in <see cref="Needs"/>.</remarks>
abstract class DataReadBase
{
    static readonly Dictionary<int, object> none = [];

    public string path = "";
    /// <summary>The form of the table. 0: every element with attributes is a row. 1 and 2: a row has child elements, and the whole document is
    /// kept.</summary>
    public int type;
    public XmlDocument? xmlDoc;
    public XmlReader? m_xmlDoc;

    /// <summary>Readers registered earlier whose tables must be complete before this one is read.</summary>
    public virtual Type[] Needs => [];

    /// <param name="bNew">True registers the reader. False does nothing: the owner of the reader passes the rows to it.</param>
    public void init(string path, bool bNew, int type)
    {
        if (!bNew) return;
        this.path = path;
        this.type = type;
        ConfigDataManager.GetInstance().addDataBase(this);
    }

    public virtual string getRootNodeName() => "RECORDS";

    /// <summary>Takes one cell: the row's ID, the column and the text, in the file's order.</summary>
    public virtual void appendAttribute(int key, string name, string value) { }
    /// <summary>Called after the last cell of a row. In a table of type 0, this is not called for a row with a faulty cell.</summary>
    public virtual void appendOver(int key) { }
    /// <summary>Called after the last row.</summary>
    public virtual void readOver() { }

    /// <summary>Takes a child element of a row, in tables of type 1 and 2.</summary>
    public virtual void appendChild(int key, XmlElement child) { }

    /// <summary>The columns that the reader knows by fixed names.</summary>
    public virtual IEnumerable<string> ColumnNames => [];
    public virtual bool Reads(string column) => ColumnNames.Contains(column);

    /// <summary>The rows that the reader itself holds.</summary>
    public virtual IDictionary getData() => none;
    public virtual bool HasRecord(int key) => getData().Contains(key);

    /// <summary>True for a reader that fetches the cells of a row by name.</summary>
    public virtual bool isReadValue2_0() => false;
    public virtual void appendAttribute2_0() { }

    public int ReadData_Int(string name) => m_xmlDoc?.GetAttribute(name) is { } text ? Cells.Int(text) : 0;
    public uint ReadData_UInt(string name) => m_xmlDoc?.GetAttribute(name) is { } text ? Cells.UInt(text) : 0;
    public string ReadData_String(string name) => m_xmlDoc?.GetAttribute(name) ?? "";
}
