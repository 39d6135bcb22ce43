namespace Qinglan;

partial class CharacterAvatar
{
    /// <summary>Shows all parts of the figure to the cameras of a layer, also those that are added later.</summary>
    public void ChangeToLayer(string layer)
    {
        this.layer = layer;
        foreach (var part in owner.Node.All<MeshPart>()) part.Node.Layer = Layers.Of(layer);
    }

    public void unactivePart(string place, bool shown) => Global.SetActiveSafe(Place(place), shown);
    public void UpdateWeapon(string place, bool shown) => unactivePart(place, shown);

    /// <summary>Shows or hides the weapon. Only the sword fighters have something in both hands.</summary>
    public void ShowOrHideWeapon(bool shown)
    {
        if (owner.GetProperty()?.getCareer() is not (>= CHARACTER_CAREER.CC_WUXUAN and <= CHARACTER_CAREER.CC_MOMEI and var career)) return;
        UpdateWeapon(RightHand, shown);
        if (career == CHARACTER_CAREER.CC_JIANXIAN) UpdateWeapon(LeftHand, shown);
    }

    /// <summary>Gives the skinned parts of a figure another shader.</summary>
    public void changeMaterial(Node figure, string shader)
    {
        foreach (var part in figure.All<MeshPart>())
            if (part.Skinned)
                foreach (var material in part.Materials) material.Shader = shader;
    }

    /// <param name="part">The name of the part's node, in lower case.</param>
    public void changeMaterial(string part, string shader)
    {
        foreach (var mesh in _parent.All<MeshPart>())
            if (mesh.Skinned && mesh.Node.Name.ToLowerInvariant() == part)
            {
                foreach (var material in mesh.Materials) material.Shader = shader;
                return;
            }
    }

    public void ChangeMateriaAlpha(float alpha) => Render?.ChangeMateriaAlpha(alpha);

    /// <summary>Called when the parts of the figure have changed, so that the new ones are hidden and faded like the rest.</summary>
    public void ResetRendeProperty()
    {
        Render?.CalBounds();
        Render?.reShowGameObj();
        if (owner is CharacterPlayer) ChangeToLayer("Character");
    }

    /// <summary>Drops every part that is still loading, and removes the weapons that scripts have added.</summary>
    public void Release()
    {
        foreach (string place in latest.Keys.ToArray()) Outdate(place);
        owner.L_Weapon?.Destroy();
        owner.R_Weapon?.Destroy();
        (owner.L_Weapon, owner.R_Weapon) = (null, null);
    }

    /// <summary>Called when a monster's model is used again. The next monster finds the figure on foot and with empty hands.</summary>
    public void Recycle()
    {
        unInstallMount();
        if (owner.M_fairy.Exists) StopFairy();
        if (owner.M_Distortion.Exists) StopDistortion();
        // Only parts that this class has attached are removed, as beasts have weapons of their own.
        foreach (string place in (ReadOnlySpan<string>)[RightHand, LeftHand, Back, Ground])
            if (latest.ContainsKey(place)) uninstallPart(place);
        foreach (string place in (ReadOnlySpan<string>)[RightHand, LeftHand, Back]) unactivePart(place, true);
        Release();
        owner.SG_WuQi = null;
    }

    RenderProperty? Render => owner.Node.GetOrNull<RenderProperty>();
}
