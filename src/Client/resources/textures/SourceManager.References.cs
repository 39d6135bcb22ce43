namespace Qinglan;

// Who shows which texture. Widgets tell it when they begin and end to show one.
partial class SourceManager
{
    /// <summary>So many textures go at once while the game runs.</summary>
    const int Batch = 11;

    /// <summary>By the texture's id.</summary>
    readonly Dictionary<int, TextureHelp> TextureReferences = [];

    /// <summary>Begins to count who shows the texture, with the first who does.</summary>
    public void InitTextureReference(Texture? texture, EngineObject? shower)
    {
        if (!texture.Exists) return;
        AddTextureReference(texture.Id, new(texture));
        AddRetainObject(texture, shower);
    }

    /// <summary>The first record of a texture stays.</summary>
    public void AddTextureReference(int id, TextureHelp record) => TextureReferences.TryAdd(id, record);

    /// <summary>Only for textures that are counted already.</summary>
    public void AddRetainObject(Texture? texture, EngineObject? shower) => RecordOf(texture)?.AddRetainObject(shower);
    public void RemoveReleaseObject(Texture? texture, EngineObject? shower) => RecordOf(texture)?.RemoveReleaseObject(shower);

    /// <summary>Counts no longer who shows the texture, which stays.</summary>
    public void ReleaseTextureReference(Texture? texture)
    {
        if (texture is not null) TextureReferences.Remove(texture.Id);
    }

    public void Clear() => TextureReferences.Clear();

    /// <summary>Lets go the textures that nobody has shown for long.</summary>
    /// <param name="delayRelease">Only some of them; the others have time until the next call.</param>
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
