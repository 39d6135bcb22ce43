namespace Qinglan;

/// <summary>Lets the player's gains and losses rise over the screen, one behind the other, and closes when all have been shown.</summary>
sealed class PowerView : HelperView
{
    const float Speed = 110, Life = 4, ShortestStay = 3;
    const string Gain = "37E532", Loss = "f61515";

    [Child("LabelPanel")] public Node _lblPanel = null!;
    [Child("LabelPanel/Label")] public Node _lblTemplate = null!;

    public bool isStart;
    /// <summary>Seconds between two checks whether all changes have been shown, and since the last check.</summary>
    public float killTime, _curKillTime;
    /// <summary>Seconds between two labels, and since the last one.</summary>
    public float _lblTime = 0.35f, _curlblTime;

    static Queue<PowerAttribute> Changes => PowerManager.Instance.Vo.AttibuteList;
    static bool Loading => SceneManager.Instance.lvlName == Constant.LOADING_SCENE;

    public override ViewMediator Register() => new PowerMediator(this);
    public override void Wake() => _lblTemplate.Active = false;

    /// <summary>Writes the gains of currencies and experience that were not shown yet into the chat.</summary>
    public override void OnDisable()
    {
        base.OnDisable();
        lock (Changes)
        {
            foreach (var change in Changes) TellInChat(change);
            Changes.Clear();
        }
    }

    public void DisplayPower()
    {
        if (Loading) return;
        isStart = true;
        killTime = MathF.Max(Changes.Count * _lblTime, ShortestStay);
    }

    public override void Update()
    {
        if (!isStart) return;
        if (_curlblTime >= _lblTime)
        {
            _curlblTime = 0;
            StartShowLbl();
        }
        if (_curKillTime > killTime)
        {
            _curKillTime = 0;
            CloseUI();
        }
        _curKillTime += Time.Delta;
        _curlblTime += Time.Delta;
    }

    /// <summary>Shows the next change. If that fails, the change is lost, and the next one follows.</summary>
    public void StartShowLbl()
    {
        if (Changes.Count == 0) return;
        try
        {
            lock (Changes) CoypLabel(TextOf(Changes.Dequeue()));
        }
        catch (Exception e)
        {
            Log.Error("(PowerView,StartShowLbl)" + e.Message);
        }
    }

    public void CoypLabel(string text)
    {
        if (!Loading) PowerDisplayLabel.Show(_lblTemplate, _lblPanel, default, "Gold", text, Speed, Life);
    }

    public void CloseUI()
    {
        if (Changes.Count == 0) Gate.instance.sendNotification(MsgConstant.MSG_POWER_CLOSE);
    }

    /// <summary>The texts of equipment lack some attributes, whose names are taken from the table of combat power.</summary>
    static string NameOf(eFighintPropertyCate attribute) =>
        EquipmentManager.GetEquipAttributeName(attribute, false, false) is { Length: > 0 } name
            ? name
            : ConfigDataManager.GetInstance().GetZhanliconfig().getName((int)attribute);

    static string TextOf(PowerAttribute change)
    {
        string name = change.IsAttribute ? NameOf(change.Attribute) : ViewHelper.GetResoucesString(change.Gold);
        string amount = change is { IsAttribute: true, Attribute: eFighintPropertyCate.eFPC_DefenseReduce or eFighintPropertyCate.eFPC_Thorns }
            ? $"{change.Num / 100f}%"
            : PowerManager.Instance.ChangeInfoData(change.Num);
        TellInChat(change);
        return change.IsAddition ? $"[{Gain}]{name} +{amount}[-]" : $"[{Loss}]{name} {amount}[-]";
    }

    static void TellInChat(PowerAttribute change)
    {
        if (change is { IsAddition: true, IsAttribute: false })
            TalkManager.Instance.AddSystemLine(
                $"您获得了[{Gain}]{ViewHelper.GetResoucesString(change.Gold)}[-]*{PowerManager.Instance.ChangeInfoData(change.Num)}");
    }
}
