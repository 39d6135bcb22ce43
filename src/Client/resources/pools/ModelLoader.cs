namespace Qinglan;

/// <summary>Waits for the model of someone who has appeared. The number of that one is its value.</summary>
abstract class ModelLoader
{
    protected string ModelPath { get; private set; } = "";

    public abstract uint GetValue();

    /// <summary>Null if there is no such model.</summary>
    protected abstract void loadComplete(Template? template);

    public virtual void load(string modelPath)
    {
        ModelPath = modelPath;
        if (modelPath.Length == 0) loadComplete(null);
        else BundleMemManager.Instance.loadTemplate(modelPath, loadComplete);
    }

    /// <summary>Nobody waits for the model any more.</summary>
    public void Remove() => BundleMemManager.Instance.stopLoadTemplate(ModelPath, loadComplete);
}

/// <summary>Models on their way, by those for whom they are. A new login forgets them all.</summary>
sealed class ModelLoaderManager : Singleton<ModelLoaderManager>
{
    readonly Dictionary<uint, ModelLoader> MMLS = [];

    /// <summary>The newest for a number counts.</summary>
    public void SaveMML(ModelLoader loader)
    {
        DestroyMML(loader.GetValue());
        MMLS.Add(loader.GetValue(), loader);
    }

    /// <summary>Null if nobody waits for that one's model.</summary>
    public ModelLoader? BSameMML(uint id) => MMLS.GetValueOrDefault(id);

    public void DestroyMML(uint id)
    {
        if (MMLS.Remove(id, out var loader)) loader.Remove();
    }

    public void DestroyMML(ModelLoader loader)
    {
        if (BSameMML(loader.GetValue()) == loader) DestroyMML(loader.GetValue());
    }

    public void DestroyAllMML()
    {
        foreach (var loader in MMLS.Values) loader.Remove();
        MMLS.Clear();
    }

    public override void clearData() => DestroyAllMML();
}
