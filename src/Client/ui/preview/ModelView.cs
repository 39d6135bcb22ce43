namespace Qinglan;

/// <summary>A window that may show a figure. Only Lua scripts show one from a template, and they have to place it.</summary>
class ModelView : UIBase
{
    public new void HideCareerModel()
    {
        if (model.Exists) model.Active = false;
    }

    /// <summary>Changes the weapon and keeps the figure.</summary>
    public new void UpdateModelWeapon()
    {
        model?.GetOrNull<CharacterPlayerUI>()?.setWeaponTexture(CharacterPlayer.character_property.weapon);
        ToolFunc.SetLayerRecursively(model, Layers.Of(Constant.UI_CULLMASK_TOPUI));
    }

    public void ShowOtherModel(string modelName, ModelPos modelPos, CHARACTER_CAREER career, int weaponId, int coatId, int fashionId, uint wingId)
    {
        if (model.Exists) model.Active = true;
        else ShowModel(modelName, modelPos, F("bg/fazhen").WorldPosition, career, weaponId, coatId, fashionId, wingId);
    }

    public void ShowModel(string modelName, ModelPos modelPos, Vector3 rootPos, CHARACTER_CAREER career, int weaponId, int coatId,
        int fashionId, uint wingId) => BundleMemManager.Instance.loadTemplateViaWWW((EBundleType)8, modelName,
        asset => setOtherModel(asset, modelPos, rootPos, career, weaponId, coatId, fashionId, wingId));

    /// <summary>Does nothing by itself. Lua scripts place the figure here.</summary>
    public virtual void setOtherModel(Template? asset, ModelPos modelPos, Vector3 rootPos, CHARACTER_CAREER career, int weaponId,
        int coatId, int fashionId, uint wingId)
    { }
}
