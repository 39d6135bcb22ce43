using static Rules.eItemType;

namespace Qinglan;

/// <summary>The button of a medicine: a tap drinks it, a long press lets the player choose another.</summary>
sealed class BtnMedicineItem : Component
{
    const float LongPress = 1;

    [Child("Icon")] Image _icon = null!;
    [Child("empty")] Node empty = null!;
    [Child("number")] Label _lbNum = null!;
    [Child("mask")] Image sp_mask = null!;
    [Child("cdtime")] Label _lbCDTime = null!;

    MedicineItemData? _medicine;
    double restsUntil;
    int shownSeconds;

    public bool isCDTime => Time.Now < restsUntil;
    public float MaxCdTime => Item?.usedCD ?? 0;
    public bool CanClickUseMedicine => Node.Parent?.FindOrNull("MediciPanel") is not { Active: true };

    public eItemType UseMedicineType => Node.Name.EndsWith("HP", StringComparison.Ordinal) ? eHPMedicine
        : Node.Name.EndsWith("MP", StringComparison.Ordinal) ? eMPMedicine
        : eAngerMedicine;

    /// <summary>The medicine that the role's settings name for this button.</summary>
    public uint Chosen => UseMedicineType switch
    {
        eHPMedicine => SettingManager.Instance._EatHpMedicineID,
        eMPMedicine => SettingManager.Instance._EatMpMedicineID,
        _ => SettingManager.Instance._EatAngerMedicineID,
    };

    ItemTemplate? Item => _medicine is null ? null : ItemManager.GetInstance().GetTemplateByTempId(_medicine.id);

    public void DisplayItem(MedicineItemData data) => Hold(data);

    /// <summary>Keeps the medicine that the player has chosen for this button.</summary>
    public void Choose(MedicineItemData data)
    {
        SetMedicineId(data.id);
        Hold(data);
    }

    public void Reset() => Hold(null);

    public void ResetPicture() => _icon.Texture = Item is { } item ? SourceManager.Instance.getTextByIconName(item.icon) : null;

    public void updateMedicineNum()
    {
        if (_medicine is null) return;
        _medicine.num = (int)ItemManager.GetInstance().GetItemNumById(_medicine.id);
        Hold(_medicine.num > 0 ? _medicine : null);
    }

    public void ShowMediciCDTime(int type)
    {
        if (Item?.param6 == type) SetCdTime(type);
    }

    public override void OnPress(bool down)
    {
        if (down) After(LongPress, OpenList);
        else Cancel(OpenList);
    }

    /// <summary>Drinks the medicine, unless a long press has opened the list.</summary>
    public override void OnClick()
    {
        if (!CanClickUseMedicine) return;
        UIManager.Instance.closeAllUI(false, false);
        Drink();
    }

    public void Drink()
    {
        if (_medicine is null) OpenList();
        else if (ItemManager.GetInstance().GetItemByTempId((int)_medicine.id) is { } item) BuffManager.Instance.UseMedicineItem(item);
    }

    public override void Update()
    {
        double left = Math.Max(restsUntil - Time.Now, 0);
        sp_mask.Fill = left > 0 ? (float)left / Math.Max(MaxCdTime, 1) : 0;
        int seconds = (int)Math.Ceiling(left);
        if (seconds != shownSeconds) _lbCDTime.Text = (shownSeconds = seconds) > 0 ? $"{seconds}" : "";
    }

    /// <summary>Starts the cooldown of a group of medicines. The server counts in whole seconds, so a cooldown that is shown already is only changed
    /// by a second or more.</summary>
    void SetCdTime(int type)
    {
        double until = Time.Now + BuffManager.Instance.getMediciCDEndTimeByType(type);
        if (until <= Time.Now || Math.Abs(until - restsUntil) >= 1) restsUntil = until;
    }

    void Hold(MedicineItemData? data)
    {
        _medicine = data;
        (_icon.Active, empty.Active) = (data is not null, data is null);
        _lbNum.Text = data?.num > 1 ? $"{data.num}" : "";
        ResetPicture();
        SetCdTime(Item?.param6 ?? 0);
        var buffs = BuffManager.Instance;
        switch (UseMedicineType)
        {
            case eHPMedicine: buffs._currHpMedicine = data; break;
            case eMPMedicine: buffs._currMpMedicine = data; break;
            default: buffs._currAngerMedicine = data; break;
        }
        // A weaker medicine only replaces the chosen one until the player has that again. Once a stronger one takes its place, the old choice is
        // forgotten, as he would not go back to it.
        if (Chosen != 0 && Item is { } item && item.usedLevel > ItemManager.GetInstance().GetTemplateByTempId(Chosen).usedLevel) SetMedicineId(0);
    }

    void SetMedicineId(uint id)
    {
        if (id == Chosen) return;
        var settings = SettingManager.Instance;
        switch (UseMedicineType)
        {
            case eHPMedicine:
                settings._EatHpMedicineID = id;
                settings.SaveEatHpMedicineCache(id);
                break;
            case eMPMedicine:
                settings._EatMpMedicineID = id;
                settings.SaveEatMpMedicineCache(id);
                break;
            default:
                settings._EatAngerMedicineID = id;
                settings.SaveEatAngerMedicineCache(id);
                break;
        }
    }

    void OpenList() => Gate.instance.sendNotification(MsgConstant.MSG_OPEN_MEDICINE_PANEL, UseMedicineType);
}
