namespace Qinglan;

/// <summary>The static tables of the game: loads them once at start-up and leads to their readers.</summary>
sealed partial class ConfigDataManager
{
    readonly List<DataReadBase> dataList = [];
    int process = 1;

    public static ConfigDataManager GetInstance() => One<ConfigDataManager>.Instance;

    /// <summary>All readers in the order of their registration.</summary>
    public List<DataReadBase> GetDataBase => dataList;

    /// <summary>Registers all tables and starts reading the banned words.</summary>
    public void init()
    {
        process = 1;
        Register();
        LeachDirtyManager.Instance.ReadText();
    }

    public void addDataBase(DataReadBase db) => dataList.Add(db);

    /// <summary>Makes a reader and registers it with its table.</summary>
    static void Add<TReader>(out TReader field, string path, int type = 0) where TReader : DataReadBase, new()
    {
        field = new();
        field.init(path, true, type);
    }

    static void Add<TReader>(string path, int type = 0) where TReader : DataReadBase, new() => Add(out TReader _, path, type);

    public bool loadOver() => Volatile.Read(ref process) >= dataList.Count;
    public float getLoadProcess() => (float)Volatile.Read(ref process) / dataList.Count;
}
