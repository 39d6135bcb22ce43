namespace Qinglan;

// A bar that fills by itself, as while a pet is called.
partial class HealthBar
{
    const int CallsPet = 0, PetFights = 2;

    float m_ReadValueMax;
    Routine? reading;

    public bool IsReading => reading is { Done: false };

    /// <summary>A bar does this only once.</summary>
    /// <param name="cas">What follows when it is full.</param>
    public void SetValueTime(float time, int cas)
    {
        if (m_ReadValueMax != 0 || Picture is not { } picture) return;
        m_ReadValueMax = time;
        var called = cas == CallsPet ? PetManager.Instance.SelectPetData : null;
        if (called is not null) PetManager.Instance.CallBar = this;
        // The bar's own routine would end when a story hides it, or when gathering takes its window.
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
        for (float passed = 0; passed < m_ReadValueMax; passed += Time.Delta)
        {
            if (picture.Exists) picture.Fill = passed / m_ReadValueMax;
            yield return null;
        }
        CloseWindow();
        if (called is null) yield break;
        while (PetManager.NoneCanCome) yield return null;
        // He may have sold it meanwhile.
        if (PetManager.Instance.DictionaryPetData.Contains(called)) PetManager.Instance.SendAskSetPetStatus(called.InstanceId, PetFights);
    }
}
