namespace Qinglan;

// A bar that fills by itself, as while a pet is called.
partial class HealthBar
{
    const int CallsPet = 0, PetFights = 2;

    float m_ReadValueMax;
    Routine? reading;

    public bool IsReading => reading is { Done: false };
    /// <summary>The part of the time that has passed, from 0 to 1.</summary>
    public float ReadPart { get; private set; }

    /// <summary>Fills the bar within this time. Each bar can do so only once.</summary>
    /// <param name="cas">What happens when the bar is full. 0 calls the chosen pet.</param>
    public void SetValueTime(float time, int cas)
    {
        if (m_ReadValueMax != 0 || Picture is not { } picture) return;
        m_ReadValueMax = time;
        var called = cas == CallsPet ? PetManager.Instance.SelectPetData : null;
        if (called is not null) PetManager.Instance.CallBar = this;
        // The main logic runs this routine. If the bar ran it, it would end as soon as a scene of the story hides the bar, or gathering takes over
        // its window.
        reading = MainLogic.sMainLogic?.Run(Read(picture, called));
    }

    public void StopReadValue()
    {
        reading?.Stop();
        CloseWindow();
    }

    void CloseWindow()
    {
        if (this.Exists) UIManager.Instance.closeWindow(UiNameConst.ui_collect);
    }

    IEnumerator Read(Image picture, PetDataVo? called)
    {
        // A pet that has fallen may come back by itself meanwhile, and then needs no call.
        for (float passed = 0; passed < m_ReadValueMax && called?.BOutFight != true; passed += Time.Delta)
        {
            ReadPart = passed / m_ReadValueMax;
            if (picture.Exists) picture.Fill = ReadPart;
            yield return null;
        }
        CloseWindow();
        if (called is null or { BOutFight: true }) yield break;
        while (PetManager.NoneCanCome) yield return null;
        // The player may have sold the pet meanwhile.
        if (PetManager.Instance.DictionaryPetData.Contains(called)) PetManager.Instance.SendAskSetPetStatus(called.InstanceId, PetFights);
    }
}
