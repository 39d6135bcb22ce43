namespace Qinglan;

/// <summary>Loads the model of a figure that has appeared. The loader's value is the figure's number.</summary>
abstract class ModelLoader
{
    protected string ModelPath { get; private set; } = "";

    public abstract uint GetValue();

    /// <summary>Called with the template of the model, or with null if the path is empty. A missing model is replaced by its substitute.</summary>
    protected abstract void loadComplete(Template? template);

    public virtual void load(string modelPath)
    {
        ModelPath = modelPath;
        if (modelPath.Length == 0) loadComplete(null);
        else BundleMemManager.Instance.loadTemplate(modelPath, loadComplete);
    }

    /// <summary>Stops waiting for the model.</summary>
    public void Remove() => BundleMemManager.Instance.stopLoadTemplate(ModelPath, loadComplete);
}

/// <summary>The monsters' models that are being loaded, by the numbers of the monsters. All are cancelled when the player leaves the world, and when
/// his role enters it again after a lost connection.</summary>
sealed class ModelLoaderManager : Singleton<ModelLoaderManager>
{
    readonly Dictionary<uint, ModelLoader> MMLS = [];

    /// <summary>Adds a loader, in place of an older one for the same figure.</summary>
    public void SaveMML(ModelLoader loader)
    {
        DestroyMML(loader.GetValue());
        MMLS.Add(loader.GetValue(), loader);
    }

    /// <summary>The loader for this figure's model; null if there is none.</summary>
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
