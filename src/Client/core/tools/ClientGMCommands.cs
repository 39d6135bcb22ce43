namespace Qinglan;

/// <summary>Commands that testers type into the chat.</summary>
static class ClientGMCommands
{
    /// <summary>False for a line that is none of them and goes on as chat.</summary>
    public static bool Check(string line)
    {
        if (line.Length == 0) return true;
        string[] words = line.Split(' ');
        switch (words[0])
        {
            case "/cm":
                CreateEnemy();
                return true;
            case var word when word.StartsWith("/setip", StringComparison.Ordinal):
                if (words.Length > 1) SetIP(words[1]);
                return true;
            case var word when word.StartsWith("/log", StringComparison.Ordinal):
                OpenLogViewer();
                return true;
            case var word when word.StartsWith("/gm", StringComparison.Ordinal) && words.Length > 1:
                new GCGMTalk(line.Length > 4 ? line[4..] : "").Send();
                return true;
            default:
                return false;
        }
    }

    /// <summary>An enemy to practise on, once players can be made.</summary>
    public static void CreateEnemy() { }

    /// <summary>The host gets the player's password, so that a line of chat may name one only while the game is developed.</summary>
    public static void SetIP(string ip)
    {
#if DEBUG
        MainLogic.sMainLogic!.webIP = ip;
#else
        Log.Warn("This build keeps its web host");
#endif
    }

    /// <summary>Names the file, which every system can show.</summary>
    public static void OpenLogViewer() => ViewHelper.DisplayMessage(Loger.outpath);
}

/// <summary>A line for the server to act on.</summary>
sealed class GCGMTalk(string text) : ClientRequest(eC2GType.C2G_GCGMTalk)
{
    protected override void Write(FrameWriter w) => w.Text(text, Global.GMTalkContentsLength);
}
