/*
 * Derives the ambit level from the summed levels of the inner arts and shows it on its own page.
 * CittaAttribute calls ShowAmbit, which first lets FollowAmbitLevel compare the level with
 * Global.ambitLevel and play the effects of a change, then fills the labels from the rows of this
 * level and the next. Opening and closing only switch visibility, so the page shows what the last
 * refresh wrote.
 */
namespace Qinglan;

// The ambit: the rank that the levels of all inner arts add up to.
partial class SkillView
{
    const int LevelsOfAmbitPoint = 10, AmbitValues = 6;
    const string AmbitEffect = "AmbitEffect";

    Node? _ambit;

    public void OpenWindowAmbit()
    {
        if (Global.ambitLevel < 1) ViewHelper.DisplayMessageLanguage("XinFa_01");
        else ShowAmbitPage(true);
    }

    void CloseWindowAmbit(Node button) => ShowAmbitPage(false);

    void ShowAmbitPage(bool shown)
    {
        _ambit?.Active = shown;
        // This effect hangs below the tabs of the inner arts page, so it is hidden while the ambit
        // page is open.
        _citta?.FindOrNull("left/tab/" + AmbitEffect)?.Active = !shown;
    }

    void ShowAmbit()
    {
        int sum = Global.u16CittaArray.Sum(), level = sum / SkillRules.LevelsOfAmbit;
        FollowAmbitLevel(level);
        var (now, next) = (AmbitRow(level), AmbitRow(level + 1));
        Write("left/Label", now.name);
        if (_ambit is null) return;
        _ambit.Get<Label>("left/ambitPoint/Label").Text = $"{sum / LevelsOfAmbitPoint}";
        Fill("right/right_top", [now.name, .. now.stateValue.Take(AmbitValues).Select(value => $"{value}")]);
        // A row whose state is 0 counts as no next level, and its panel disappears.
        _ambit.Find("right/right_buttom").Active = next.state != 0;
        Fill("right/right_buttom", [next.name, .. next.stateValue.Take(AmbitValues).Select(value => $"{value}"), $"{next.stateNum})"]);
        foreach (var (art, bar) in _ambit.Find("left/list").Children.Index())
        {
            // The cast keeps the fraction: level 150 of 200 gives 0.75, where integer division
            // would give 0.
            bar.Get<Slider>().Value = (float)Global.u16CittaArray[art] / TopArtLevel;
            bar.Get<Label>("Label").Text = $"{Global.u16CittaArray[art]}/{TopArtLevel}";
        }

        void Fill(string path, string[] texts)
        {
            foreach (var (line, text) in _ambit.Find(path).Children.Zip(texts)) line.Get<Label>("Label").Text = text;
        }
    }

    /// <summary>Celebrates a new ambit with effects, but not the one that the player already has when he first opens the page.</summary>
    void FollowAmbitLevel(int level)
    {
        // The first call adopts the level silently. The flag then stays set, so a later rise from
        // 0 to 1 does play the effects.
        if (Global.ambitLevel == 0 && !Global.isInitEffect)
        {
            Global.ambitLevel = level;
            Global.isInitEffect = true;
        }
        if (level == Global.ambitLevel) return;
        Global.ambitLevel = level;
        if (level == 0) return;
        PlayDTffectByAmbitLevel(level);
        // Both effects bear the same name but have different parents, so neither replaces the
        // other.
        PlayEffect(ArtEffects + "02", _citta!.Find("left"), AmbitEffect);
        CharacterPlayer.sPlayerMe?.setAmbitEffect(Career, level, true);
    }

    void PlayDTffectByAmbitLevel(int level)
    {
        if (level != 0) PlayEffect(AmbitRow(level).stateEffect, _citta!.Find("left/tab"), AmbitEffect, new(6.2f, 0, 0));
    }

    static AmbitDataItem AmbitRow(int level) => ConfigDataManager.GetInstance().getAmbitConfig().getAmbitData((int)Career * 1000 + level);
}
