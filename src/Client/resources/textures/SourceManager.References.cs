namespace Qinglan;

// Knows which widgets of the class UITextureEx show which textures. Only scripts create such widgets, and no other widget reports its texture here.
partial class SourceManager
{
    /// <summary>How many textures are unloaded at once while the game runs.</summary>
    const int Batch = 11;

    /// <summary>The records of who shows which texture, by the texture's id.</summary>
    readonly Dictionary<int, TextureHelp> TextureReferences = [];

    /// <summary>Begins to record which widgets show this texture, with a first one.</summary>
    public void InitTextureReference(Texture? texture, EngineObject? shower)
    {
        if (!texture.Exists) return;
        AddTextureReference(texture.Id, new(texture));
        AddRetainObject(texture, shower);
    }

    /// <summary>Adds the record of a texture. If the texture already has one, that one stays.</summary>
    public void AddTextureReference(int id, TextureHelp record) => TextureReferences.TryAdd(id, record);

    /// <summary>Notes that a widget shows a texture. Textures without a record are ignored.</summary>
    public void AddRetainObject(Texture? texture, EngineObject? shower) => RecordOf(texture)?.AddRetainObject(shower);
    public void RemoveReleaseObject(Texture? texture, EngineObject? shower) => RecordOf(texture)?.RemoveReleaseObject(shower);

    /// <summary>Removes the record of a texture, which then stays in memory.</summary>
    public void ReleaseTextureReference(Texture? texture)
    {
        if (texture is not null) TextureReferences.Remove(texture.Id);
    }

    public void Clear() => TextureReferences.Clear();

    /// <summary>Unloads textures that nothing shows any more, except those that an object began to show in the last minutes.</summary>
    /// <param name="delayRelease">True to unload only some of them at this call.</param>
    public void UnloadTexture(bool delayRelease)
    {
        int left = delayRelease ? Batch : int.MaxValue;
        foreach (var (id, record) in TextureReferences)
        {
            if (!record.BUnload()) continue;
            TextureReferences.Remove(id);
            if (--left == 0) return;
        }
    }

    TextureHelp? RecordOf(Texture? texture) => texture is null ? null : TextureReferences.GetValueOrDefault(texture.Id);
}
