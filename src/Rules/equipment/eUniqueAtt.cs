namespace Rules;

/// <summary>The properties that only sharpening gives to a piece of equipment.</summary>
public enum eUniqueAtt { eUA_None, eUA_IgnoreDef, eUA_AddDef, eUA_AddAdf, eUA_CriDef, eUA_ReflectDamage }
