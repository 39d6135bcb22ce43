namespace Qinglan;

/// <summary>What nearly every window needs: messages to the player, texts, rows of lists, prices, names of pictures.</summary>
static partial class ViewHelper
{
    public static string role_path = "";
    public static Vector3 ShowTrans = new(0, 50, 0);

    static Node? Root => UIManager.Instance.getRootTrans();

    /// <summary>Tells the player the text of a key.</summary>
    public static void DisplayMessageLanguage(string key) =>
        FloatMessage.GetInstance().PlayFloatMessage(LanguageManager.GetText(key), Root, default, ShowTrans);

    /// <summary>Shows a message whose places {0}, {1} are filled with values.</summary>
    public static void DisplayMessageLanguage(string message, params object[] args) => DisplayMessage(FormatLanguage(message, args));

    /// <summary>Shows a text that the code has made. The table of texts may word it differently.</summary>
    public static void DisplayMessage(string message) => FloatMessage.GetInstance().PlayFloatMessage(LanguageManager.GetText(message), Root);

    /// <summary>Shows a message that comes often, such as gained experience. It appears at the side of the screen, where it hides nobody.</summary>
    public static void DisplayRoutine(string message)
    {
        message = LanguageManager.GetText(message);
        DisMesManager.Instance.Routine.Add(message);
        DisplayMessage(message);
    }

    /// <summary>Shows a message that stays for this many seconds before it rises.</summary>
    public static void DisplayMessage(string message, float time) =>
        FloatMessage.GetInstance().PlayMessageStayTime(LanguageManager.GetText(message), Root, default, default, time);

    public static void DisplayLanguageByTime(string key, int time) => DisplayMessage(key, (float)time);

    public static void NewDisplayMessageLanguage(string key) =>
        FloatMessage.GetInstance().NewPlayFloatMessage(LanguageManager.GetText(key), Root, default, ShowTrans);

    /// <summary>Shows the text of a key on a red banner.</summary>
    public static void DisplayLanguage(string key) =>
        FloatMessage.GetInstance().PlayNewFloatMessage(LanguageManager.GetText(key), isError: true, Root, isTopTop: false);

    /// <summary>Shows a title that the player has got: beside the chat, or above it and beside the hint card where the screen is too
    /// narrow for that.</summary>
    public static void DisplayNewChenghao(ChenghaoVo vo, float time)
    {
        const float wideEnough = 1030;
        bool narrow = Root?.GetOrNull<UiRoot>() is { } screen && screen.Size.X < wideEnough;
        FloatMessage.GetInstance().PlayChenghaoMessage(vo, Root, time, narrow ? new(52, -66, 0) : new(17, -203, 0));
    }
}
