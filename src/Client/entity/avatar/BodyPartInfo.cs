namespace Qinglan;

enum BodyPart { BP_ARMOR, BP_WEAPON, BP_HAIR, BP_FACE, BP_WING, BP_MOUNT }

/// <summary>How one part of a body looks.</summary>
struct BodyPartInfo
{
    public BodyPart body_part;
    public string texture_name, model_name, effect_name, weapon_trail_texture, mesh_name, material_name;
    public eEquipQuality flux_effect;
    public bool showInUI;
}
