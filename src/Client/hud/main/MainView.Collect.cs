/*
 * Opens the progress window for timed work and fills its bar. ShowOrHideCollectProgress must come
 * first: it stops a running routine, reopens the window and keeps its bar. Then
 * setCollectTotalTime starts the routine that advances the bar each frame until the time is up or
 * the window is gone.
 */
namespace Qinglan;

// The bar that fills during work that takes time, such as collecting or mounting.
partial class MainView
{
    const int StepsOfSecond = 100;

    [Child("center/itemBase")] Node collectionIcon = null!;

    Node? _collection;
    HealthBar? _collectionBar;
    float _collectTotal = 5;
    Routine? collecting;

    public void ShowOrHideCollectProgress(bool isActive)
    {
        collecting?.Stop();
        if (!isActive)
        {
            if (_collection.Exists) UIManager.Instance.closeWindow(UiNameConst.ui_collect);
            return;
        }
        // If the window shows the progress of calling a pet, that bar is closed, but the pet still comes.
        UIManager.Instance.closeWindow(UiNameConst.ui_collect);
        UIManager.Instance.openWindowUI(UiNameConst.ui_collect, null);
        _collection = UIManager.Instance.getUIFromMemory(UiNameConst.ui_collect);
        _collectionBar = _collection?.Get<HealthBar>("Collection_Function");
        ShowDigEffect(false);
    }

    public void setCollectTotalTime(float time)
    {
        _collectTotal = time;
        collecting = Run(updateCollect());
    }

    public void UpdateCollectProgress(int value, int maxValue)
    {
        if (_collectionBar.Exists) _collectionBar.Set(value, maxValue);
    }

    public void ShowDigEffect(bool show)
    {
        if (_collection.Exists) _collection.Find("wabao_texiao").Active = show;
    }

    public bool ShowsCollectionIcon => collectionIcon.Active;

    public void ShowCollectionIconInMainVew(bool _show) => collectionIcon.Active = _show;

    IEnumerator updateCollect()
    {
        // If the window vanishes early, the loop ends without sending the idle state.
        for (float passed = 0; _collection.Exists; passed += Time.Delta)
        {
            // With a total of 5 seconds the bar's maximum is 500, and after 1.25 seconds it stands
            // at 125.
            UpdateCollectProgress((int)(passed * StepsOfSecond), (int)(_collectTotal * StepsOfSecond));
            yield return null;
            // The loop header has not yet added this frame's time, so it is added here: 4.99
            // passed plus 0.02 reaches 5 and ends the work now.
            if (passed + Time.Delta < _collectTotal) continue;
            UIManager.Instance.closeWindow(UiNameConst.ui_collect);
            CharacterPlayer.sPlayerMe?.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
            yield break;
        }
    }
}
