namespace Qinglan;

/// <summary>Which items count: all of a kind, or only bound or unbound ones.</summary>
enum Consume_Type { Type_None, Type_All, Type_Not_Bind, Type_Bind }
