namespace Qinglan;

/// <summary>Logs what goes wrong in a table's value before its reader deals with the bad row.</summary>
static class XmlHelper
{
    public static int CallTry(Func<int> call) => Logged(call);
    public static void CallTry(Func<string> call) => Logged(call);
    public static void CallTry(Action call) => Logged(() =>
    {
        call();
        return 0;
    });

    static T Logged<T>(Func<T> call)
    {
        try
        {
            return call();
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
            throw;
        }
    }
}
