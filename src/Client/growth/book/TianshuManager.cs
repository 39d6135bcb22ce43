using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The heavenly book: fragments are bought and deciphered into characters, and sets of those are exchanged.</summary>
sealed class TianshuManager
{
    public const int PurchasesOfDay = 10;
    public const float DecipherSeconds = 1.5f;
    public const string DecipherWindow = "ui_tishu_jd", ResultWindow = "ui_tishu_ok", ExchangeWindow = "ui_tishu", BuyWindow = "ui_tianshuBuy";
    const string FINISH_EFFECT = "Effect/Prefab/huodong/tianshu", FINISH_EFFECTGUAGN = "Effect/Prefab/huodong/tianshu_rate";

    /// <summary>How many of each character the player holds, and how many the last fragment gave.</summary>
    public uint[] alltianshuzi = new uint[HeavenlyBookRules.Characters], tianshuZi = new uint[HeavenlyBookRules.Characters];
    /// <summary>Fragments bought today.</summary>
    public int BuyTime;
    public int buyNum, indexlq;

    Node? _ziEffect;

    public static TianshuManager Instance => One<TianshuManager>.Instance;

    /// <summary>The amounts of the rewards. The first key is kind * 10000 + the player's level, the second the level alone.</summary>
    public Dictionary<int, Dictionary<int, int>> expDic { get; } = [];

    public void BuyTianShuNum() => new GCAskTianshuBuy((uint)buyNum).Send();
    public void MarkTianshu() => new GCAskMarkTianshu().Send();
    public void AskZDI(int index) => new GCAskTianshuZiNum((uint)index).Send();

    public void UpdateTianshuNum() => Gate.Send(MSG_UPDATETIANSHUNUM);
    public void UpdateTianshuZInum() => Gate.Send(MSG_UPDATEZINUM);

    public void OpenTianshuJd() => Open<TianshuJieDuView>(DecipherWindow);
    public void OpenTianShuDh() => Open<TianshuDuihuaView>(ExchangeWindow, _ => Gate.Send(MSG_OPENDUIHAUN));

    public void OpenTianshuOk()
    {
        UIManager.Instance.closeWindow(DecipherWindow);
        Open<TianshuJieDuOkView>(ResultWindow);
    }

    public void OpenTianshuBuy() => UIManager.Instance.openWindowUI(BuyWindow,
        new ShopVo { Name = ItemTemplate.Of(HeavenlyBookRules.Fragment)?.name ?? "", ItemMaxBuyNum = PurchasesOfDay, ItemId = HeavenlyBookRules.Fragment });

    /// <summary>Lights up the window while a fragment is deciphered.</summary>
    public void ShowEffect()
    {
        if (_ziEffect.Exists) return;
        Play(FINISH_EFFECT, new(0, -32, 0), effect =>
        {
            _ziEffect = effect;
            Play(FINISH_EFFECTGUAGN, new(166, 166, 0));
        });
    }

    public static void DrawCharacter(Node tablet, int item) =>
        tablet.Get<Image>().Texture = SourceManager.Instance.getTextByIconName(ItemTemplate.Of(item)?.icon);

    static void Play(string path, Vector3 at, Action<Node>? then = null) => BundleMemManager.Instance.loadTemplate(path, template =>
    {
        if (template is null || UIManager.Instance.getUIFromMemory(DecipherWindow) is not { } window) return;
        var effect = template.Create(window, at);
        window.Get<TianshuJieDuView>().After(DecipherSeconds, effect.Destroy);
        then?.Invoke(effect);
    });

    static void Open<TView>(string window, Action<TView>? opened = null) where TView : Component
    {
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy(window, complete: opened);
    }
}
