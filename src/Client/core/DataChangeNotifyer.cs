namespace Qinglan;

/// <summary>Tells its listeners by how much the player's money has changed. Only scripts tell of mails, items and the end of loading.</summary>
sealed class DataChangeNotifyer
{
    public delegate void ChangeMoney(int moneyNum);
    public delegate void ChangeCurrency(int currencyNum);
    public delegate void ChangeEmail(int unreadNum, int emailNum);
    public delegate void ChangeItem(eItemType type);
    public delegate void FinishLoading();
    public delegate void ChangeCrystal(int crystalNum);

    public ChangeMoney? EventChangeMoney;
    public ChangeCurrency? EventChangeCurrency;
    public ChangeEmail? EventChangeEmail;
    public ChangeItem? EventChangeItem;
    public FinishLoading? EventFinishLoading;
    public ChangeCrystal? EventChangeCrystal;

    public static DataChangeNotifyer GetInstance() => One<DataChangeNotifyer>.Instance;

    /// <summary>Tells by how much the diamonds have changed, also to the listeners for crystals.</summary>
    public void OnChangeMoney(int moneyNum)
    {
        EventChangeMoney?.Invoke(moneyNum);
        OnChangeCrystal(moneyNum);
    }

    /// <summary>Tells by how much the gold has changed.</summary>
    public void OnChangeCurrency(int currencyNum) => EventChangeCurrency?.Invoke(currencyNum);
    public void OnChangeEmail(int unreadNum, int emailNum) => EventChangeEmail?.Invoke(unreadNum, emailNum);
    public void OnChangeItem(eItemType type) => EventChangeItem?.Invoke(type);
    public void OnFinishLoading() => EventFinishLoading?.Invoke();
    public void OnChangeCrystal(int crystalNum) => EventChangeCrystal?.Invoke(crystalNum);
}
