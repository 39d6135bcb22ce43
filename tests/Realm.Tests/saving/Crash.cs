namespace RealmTests;

static class Crash
{
    /// <summary>Reads the data that the next start would find if the program were killed at this moment.</summary>
    public static SortedDictionary<string, string> Recover(Server server)
    {
        server.Store.Writer!.Wait();
        string copy = Directory.CreateTempSubdirectory("realm-crash-").FullName;
        try
        {
            File.Copy(Path.Combine(server.Options.Data!, Database.FileName), Path.Combine(copy, Database.FileName));
            using var store = new Store(copy, Assert.Fail);
            return store.Snapshot();
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }
}
