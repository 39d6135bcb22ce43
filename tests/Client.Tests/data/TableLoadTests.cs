/*
 * Registers small recording readers with the manager of a Tables fixture and runs them through
 * TableLoad. The helper Load calls More until Done is set, waits for each step to complete, and
 * then calls End. The readers note their rows and the call of readOver, so the tests can tell
 * whether a failing table stops the others and whether a table waits for those it needs.
 */
namespace Client.Tests;

public class TableLoadTests
{
    class Plain : DataReadBase
    {
        public readonly List<int> Rows = [];
        public bool Over;
        public override void appendOver(int key) => Rows.Add(key);
        public override void readOver() => Over = true;
    }

    sealed class Slow : Plain
    {
        public override void appendOver(int key)
        {
            // Three rows take at least 150 ms, so a dependent table that did not wait would see
            // fewer than three.
            Thread.Sleep(50);
            base.appendOver(key);
        }
    }

    /// <summary>A table that needs the slow table. At its first row it notes how far the slow one has been read.</summary>
    sealed class Late : Plain
    {
        public Slow? Earlier;
        public int Seen = -1;
        /// <summary>
        /// The list also names the class itself, which must not make the table wait for itself.
        /// </summary>
        public override Type[] Needs => [typeof(Slow), typeof(Late)];
        public override void appendOver(int key) => Seen = Earlier!.Rows.Count;
    }

    sealed class Faulty : Plain
    {
        public override void readOver() => throw new InvalidOperationException("faulty");
    }

    static TableLoad Load(Tables tables, params DataReadBase[] readers)
    {
        foreach (var reader in readers) tables.Manager.addDataBase(reader);
        var load = new TableLoad(tables.Manager);
        while (!load.Done)
        {
            var more = load.More();
            // The time limit turns a load that never completes into a failed test.
            Assert.True(SpinWait.SpinUntil(() => more.IsCompleted, TimeSpan.FromSeconds(60)), "the load hangs");
        }
        load.End();
        return load;
    }

    [Fact]
    public void Missing_empty_and_broken_tables_do_not_hold_up_the_others()
    {
        using var tables = new Tables
        {
            ["good"] = "<a ID='1'/><a ID='2'/>",
            ["empty"] = "",
            ["broken"] = "<a ID='1'/><a ID='2'",
            ["faulty"] = "<a ID='1'/>",
        };
        // The source knows only bare names, so x/y/good must be looked up as good.
        Plain missing = new() { path = "missing" }, empty = new() { path = "x/empty" }, broken = new() { path = "broken" },
            nested = new() { path = "missing", type = 2 }, faulty = new Faulty { path = "faulty" }, good = new() { path = "x/y/good" };
        Load(tables, missing, empty, broken, nested, faulty, good);
        Assert.Equal([1, 2], good.Rows);
        // The second row is cut off in mid-tag, yet the row read before it stays.
        Assert.Equal([1], broken.Rows);
        // The faulty reader is left out because its readOver throws and never sets Over.
        Assert.All([missing, empty, broken, nested, good], table => Assert.True(table.Over));
        Assert.Equal(4, tables.Errors.Count);
        Assert.True(tables.Manager.loadOver());
    }

    [Fact]
    public void A_table_waits_for_those_it_needs()
    {
        using var tables = new Tables { ["slow"] = "<a ID='1'/><a ID='2'/><a ID='3'/>", ["late"] = "<a ID='1'/>" };
        var slow = new Slow { path = "slow" };
        var late = new Late { path = "late", Earlier = slow };
        Load(tables, slow, late);
        Assert.Equal(3, late.Seen);
    }
}
