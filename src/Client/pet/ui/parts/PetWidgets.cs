namespace Qinglan;

/// <summary>What all pet windows draw alike.</summary>
static class PetWidgets
{
    public const string Effects = "Effect/Prefab/UI/ui_chongwu_jiemian/";
    const string APTITUDE_FORMAT = "{0}/{1}";
    const int Stars = 5;

    public static void Write(Node root, string path, object text) => root.Get<Label>(path).Text = $"{text}";
    public static void Reveal(Node root, string path, bool shown) => root.Find(path).Active = shown;
    public static void Tell(string key) => ViewHelper.DisplayMessageLanguage(key);
    public static long Owned(long itemId) => ItemManager.GetInstance().GetItemNumById((uint)itemId);
    public static long Gold => Cost.BalanceOf(eGoldType.gold);

    /// <summary>Shows a picture. Without one, the image is hidden.</summary>
    public static void Paint(Node root, string path, Texture? picture)
    {
        var image = root.Get<Image>(path);
        (image.Active, image.Texture) = (picture is not null, picture);
    }

    /// <summary>Sets what a tap on a node does. With null it cannot be tapped.</summary>
    public static void OnTap(Node node, Action? tapped)
    {
        node.GetOrAdd<HitBox>().Enabled = tapped is not null;
        node.Events.Click = tapped is null ? null : _ => tapped();
    }

    /// <summary>Shows or hides an effect below a node. It is created when it is first shown, and then kept.</summary>
    public static void Glow(Node parent, string effect, bool shown)
    {
        string name = Path.GetFileName(effect);
        if (parent.FindOrNull(name) is { } made) made.Active = shown;
        else if (shown) BundleMemManager.Instance.getTemplateByName(effect)?.Create(parent).Name = name;
    }

    public static Texture? HeadOf(PetDataVo? pet) => pet is null ? null : Portraits.Head(pet.PetIcon);

    /// <summary>A pet's attributes by their slot; zeros without a pet.</summary>
    public static int[] setPetAtribute(PetDataVo? pet) => pet is null ? new int[PetSlot.Count] : PetManager.SetPetAttribute(pet).Totals;

    /// <summary>The power that the player gains by the attributes that a pet gives him.</summary>
    public static int PowerForMaster(int[] totals) => ConfigDataManager.GetInstance().GetZhanliconfig()
        .PowerOf(PetSlot.OfProperty.Select((slot, index) => ((int)eFighintPropertyCate.eFPC_MaxHP + index, totals[slot])));

    /// <summary>An attack as its range, any other attribute as its number.</summary>
    public static string AttributeText(int[] totals, int slot, string between = "~") => slot switch
    {
        PetSlot.PAttackUpper => $"{totals[PetSlot.PAttackLower]}{between}{totals[slot]}",
        PetSlot.MAttackUpper => $"{totals[PetSlot.MAttackLower]}{between}{totals[slot]}",
        _ => $"{totals[slot]}",
    };

    /// <summary>Fills the cells of the part pet_cell, which are named from 0. Cells without a pet are emptied.</summary>
    public static void ShowPets(Node grid, IReadOnlyList<PetDataVo> pets, PetDataVo? selected, bool withDots = false)
    {
        foreach (var cell in grid.Children)
        {
            var pet = pets.ElementAtOrDefault(cell.Number());
            Paint(cell, "icon", HeadOf(pet));
            cell.FindOrNull("show_select_pet")?.Active = pet is not null;
            ShowMarks(cell, pet);
            Reveal(cell, "notify", withDots && pet is { PointN: not 0 });
            Reveal(cell, "select", pet is not null && pet == selected);
        }
    }

    public static void ShowMarks(Node cell, PetDataVo? pet)
    {
        Reveal(cell, "out", pet?.BOutFight == true);
        Reveal(cell, "zhenpin", pet?.IsRare == true);
        Reveal(cell, "frie", pet is not null && PetManager.Instance.IsPartner(pet));
    }

    // ---- the part pet_aptitudes

    public static void ShowAptitudes(Node sheet, PetDataVo? pet)
    {
        Write(sheet, "growUp/label", pet?.GrowUp ?? 0);
        ShowGrade(sheet, pet);
        foreach (int kind in PetSlot.Shown)
        {
            var (value, most) = pet is null ? (0, 0) : (pet.aptitudeData[kind], HighestOf(pet, kind));
            ShowAptitude(sheet, kind, pet is null ? "0" : string.Format(APTITUDE_FORMAT, value, most), value, most);
        }
    }

    public static void ShowAptitude(Node sheet, int kind, string text, int value, int most)
    {
        Write(sheet, $"{kind}/label", text);
        sheet.Get<Slider>($"{kind}/Slider").Value = most > 0 ? (float)value / most : 0;
    }

    public static int HighestOf(PetDataItem kind, int aptitude) => kind.aptitudeDatasMax.GetValueOrDefault((eFighintAptitude)aptitude);

    /// <summary>The highest value that an aptitude of this pet can have. Each evolution has raised it.</summary>
    public static int HighestOf(PetDataVo pet, int aptitude) => Enumerable.Range(0, pet.EvTimes)
        .Aggregate(HighestOf(pet.SG_petItem, aptitude), (most, before) => most + EvolutionGain(pet.SG_petItem, aptitude, before, most));

    /// <param name="before">The number of evolutions that the pet already has.</param>
    public static int EvolutionGain(PetDataItem kind, int aptitude, int before, int value)
    {
        int[][] percents = [kind.Hp, kind.Def, kind.Atk, kind.Mp, kind.MDef, kind.MAtk, [], kind.Dodge, kind.Precise];
        return (int)(value * (percents[aptitude].ElementAtOrDefault(before) / 100f));
    }

    /// <summary>Shows the pet's feathers. The row is hidden for a pet without any.</summary>
    public static void ShowFeathers(Node root, string row, string value, PetDataVo? pet)
    {
        Reveal(root, row, pet is { FeatherNum: > 0 });
        Write(root, $"{row}/{value}", pet?.FeatherNum ?? 0);
    }

    public static void ShowGrade(Node sheet, PetDataVo? pet) =>
        SetZiZhiEffectActive(sheet, pet is null ? 0 : PetManager.GetPetScoreLvSpriteName(pet.PetScoreLv));

    public static void SetZiZhiEffectActive(Node sheet, int num)
    {
        for (int i = 0; i < Stars; i++) SetZiZhiEffect(sheet.Find($"zizhi/{i}"), i < num);
    }

    static void SetZiZhiEffect(Node star, bool lit)
    {
        star.Get<Image>().Sprite = lit ? "star" : "star_off";
        Glow(star.Find("effect"), Effects + "chongwu_zizhi/zizhi_texiao", lit);
    }
}
