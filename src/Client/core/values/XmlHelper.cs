namespace Qinglan;

/// <summary>Logs an exception that a table's value has caused, and throws it again, so that the table's reader can deal with the bad row.</summary>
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
