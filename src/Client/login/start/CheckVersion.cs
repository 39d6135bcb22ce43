namespace Qinglan;

/// <summary>Updates the game's resources before the game starts. The program brings them along, but the server may have newer ones.</summary>
sealed class CheckVersion : Component
{
    static string NewList => AssetBundleUtility.AssetConfigCopyInPersistent;
    static string StoredList => AssetBundleUtility.AssetConfigInPersistent;

    public static CheckVersion? instance;
    public static bool isCheckingVersion;

    [Child("progress")] public DownloadSceneProgress? dsp;
    [Child("ask")] public Node? ask;

    public override void Wake()
    {
        instance = this;
        isCheckingVersion = true;
        One.AtEnd(static () =>
        {
            instance = null;
            isCheckingVersion = false;
        });
    }

    public override void Start() => Run(Check());

    public override void OnDestroy()
    {
        if (ReferenceEquals(instance, this)) instance = null;
    }

    public void UseDsp(string text) => dsp?.setProgressLabel(text);

    /// <summary>Asks the player whether to download, or to try again after a failure.</summary>
    /// <param name="state">1: there is something to download; 2: there is no network, or the update has failed.</param>
    public void showNetWorkState(string text, int state)
    {
        UseDsp(text);
        if (ask is null) return;
        ask.Active = true;
        ask.Find("btnSure").Events.Click = _ => Answer();
        ask.Find("btnCancel").Events.Click = _ => MainLogic.sMainLogic!.ApplicationQuit();
        ask.Get<Label>("btnSure/Label").Text = state == 1 ? "更新" : "重试";
    }

    void Answer()
    {
        ask!.Active = false;
        MainLogic.sMainLogic!.bWaitNetworkSure = false;
    }

    IEnumerator Check()
    {
        BundleMemManager.debugVersion = true;
        ForgetOldUpdates();
        yield return AskServer();
        AssetBundleManager.rInitialize();
        bool ready = BundleMemManager.Instance.loadConfig();
        isCheckingVersion = false;
        if (ready) MainLogic.sMainLogic?.LoadNextLevel();
        else UseDsp("游戏资源损坏或缺失，请重新安装游戏");
    }

    /// <summary>Drops the downloaded resources when the program has been updated, as the new program brings newer ones.</summary>
    static void ForgetOldUpdates()
    {
        var cache = CacheManager.GetInstance();
        int program = MainLogic.sMainLogic!.BaseVersion;
        if (cache.ResourceCheckVersion == program) return;
        if (Files.Exists(StoredList)) Files.Delete(StoredList);
        cache.ResourceCheckVersion = program;
        cache.SaveCache();
    }

    /// <summary>Asks the server for newer resources. If it does not answer, the game starts with the present ones, and the player learns at the login
    /// that there is no server.</summary>
    IEnumerator AskServer()
    {
        string web = HttpWeb.GetWebAddressPrefix;
        var versions = HttpRequest.Get($"{web}/gmop/api/GetClientVersion.php");
        yield return versions;
        if (WebAnswer.Read(versions.Result)?.Number("resource_version") is not { } newest) yield break;
        if (newest <= CacheManager.GetInstance().sourceVersion) yield break;

        var place = HttpRequest.Get(web + "/getserverip.php");
        yield return place;
        string address = ClientSettings.Current.ResourceAddress is { Length: > 0 } own ? own : WebAnswer.Read(place.Result)?.Text("resources") ?? "";
        BundleMemManager.ASSET_URL_SERVER = address.StartsWith('/') ? web + address : address;
        yield return Update(newest);
    }

    /// <summary>Downloads until all files are complete. After a failure the player can try again or quit.</summary>
    IEnumerator Update(int version)
    {
        while (true)
        {
            var list = HttpRequest.Get(BundleMemManager.ASSET_URL_SERVER + "list.json");
            yield return list;
            if (AssetBundleCompare.Read(list.Result) is { } rows)
            {
                var comparing = System.Threading.Tasks.Task.Run(() => AssetBundleCompare.Missing(rows));
                yield return comparing;
                if (comparing.Result.Count == 0) break;
                Files.Write(NewList, System.Text.Encoding.UTF8.GetBytes(list.Result!));
                var download = new ResourceDownload(BundleMemManager.ASSET_URL_SERVER, comparing.Result);
                yield return Ask((int)(download.Size / 1024));
                yield return Download(download);
                if (TryStore(download)) break;
            }
            yield return Retry();
        }
        CacheManager.GetInstance().sourceVersion = version;
        CacheManager.GetInstance().SaveCache();
    }

    static IEnumerator Ask(int kilobytes)
    {
        while (MainLogic.sMainLogic!.NetworkState(kilobytes) < 0)
        {
            MainLogic.sMainLogic.bWaitNetworkSure = true;
            while (MainLogic.sMainLogic.bWaitNetworkSure) yield return null;
        }
        while (MainLogic.sMainLogic.bWaitNetworkSure) yield return null;
    }

    IEnumerator Retry()
    {
        MainLogic.sMainLogic!.bWaitNetworkSure = true;
        showNetWorkState("更新中断，请检查网络后重试", 2);
        while (MainLogic.sMainLogic.bWaitNetworkSure) yield return null;
    }

    IEnumerator Download(ResourceDownload download)
    {
        const float megabyte = 1 << 20;
        var running = download.Run();
        while (!running.IsCompleted)
        {
            UseDsp($"正在更新游戏资源 {download.Done / megabyte:0.0}M / {download.Size / megabyte:0.0}M");
            dsp?.setBarPos((float)download.Done / Math.Max(download.Size, 1));
            yield return null;
        }
        if (running.Exception is { } failure) Log.Warn($"The update has stopped: {failure.InnerException?.Message}");
    }

    /// <summary>Moves the downloaded files to their places. Meanwhile the game counts as not updated, so that it never starts with half an
    /// update.</summary>
    static bool TryStore(ResourceDownload download)
    {
        if (download.Done < download.Size) return false;
        var cache = CacheManager.GetInstance();
        try
        {
            cache.ResourceCheck = true;
            cache.SaveCache();
            download.Store();
            Files.Write(StoredList, Files.Read(NewList));
            Files.Delete(NewList);
            cache.ResourceCheck = false;
            cache.SaveCache();
            return true;
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Warn(e.Message);
            return false;
        }
    }
}
