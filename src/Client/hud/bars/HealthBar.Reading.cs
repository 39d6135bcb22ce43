namespace Qinglan;

// A bar that fills by itself, as while a pet is called.
partial class HealthBar
{
    const int CallsPet = 0, PetFights = 2;

    float m_ReadValueMax;

    /// <summary>A bar does this only once.</summary>
    /// <param name="cas">What follows when it is full.</param>
    public void SetValueTime(float time, int cas)
    {
        if (m_ReadValueMax != 0 || Picture is not { } picture) return;
        m_ReadValueMax = time;
        Run(Read(picture, cas == CallsPet ? PetManager.Instance.SelectPetData : null));
    }

    public void StopReadValue() => UIManager.Instance.closeWindow(UiNameConst.ui_collect);

    IEnumerator Read(Image picture, PetDataVo? called)
    {
        for (float passed = 0; passed < m_ReadValueMax; passed += Time.Delta)
        {
            picture.Fill = passed / m_ReadValueMax;
            yield return null;
        }
        picture.Fill = 1;
        if (called is not null) PetManager.Instance.SendAskSetPetStatus(called.pet_property.getInstanceId(), PetFights);
        StopReadValue();
    }
}
