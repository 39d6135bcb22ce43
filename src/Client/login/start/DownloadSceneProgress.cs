namespace Qinglan;

/// <summary>Tells the player how far the start-up has come.</summary>
sealed partial class DownloadSceneProgress : Component
{
    [Child("bar")] public Slider? bar;
    [Child("text")] public Label? text;

    public void setProgressLabel(string words)
    {
        if (text is not null) text.Text = words;
    }

    public void setBarPos(float part)
    {
        if (bar is not null) bar.Value = part;
    }
}
