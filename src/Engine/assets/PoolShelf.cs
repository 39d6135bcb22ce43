/*
 * Moves the copies of one template between two lists, idle and taken. Take hands out the last idle
 * copy and Return appends, so the front of the idle list has waited longest, and Cull destroys
 * from there. The taken list likewise starts with the copy that has been out longest.
 */
namespace Engine;

/// <summary>The copies of one template in a pool.</summary>
sealed class PoolShelf
{
    readonly Template template;
    readonly PoolRules rules;
    readonly Node group;
    readonly List<Node> idle = [], taken = [];
    double nextCull, lastUse = Time.Now;

    public PoolShelf(Template template, PoolRules rules, Node group)
    {
        (this.template, this.rules, this.group) = (template, rules, group);
        for (int i = 0; i < rules.Preload && template.Exists; i++) idle.Add(template.CreateIdle(group));
    }

    public bool Lives => template.Exists;

    public bool IsForgotten
    {
        get
        {
            if (rules.Forgotten == 0 || Time.Now - lastUse < rules.Forgotten) return false;
            taken.RemoveAll(static n => !n.Exists);
            // Copies still out renew the last use, so the time runs from the last check that saw
            // one.
            if (taken.Count > 0) lastUse = Time.Now;
            return taken.Count == 0;
        }
    }

    public Node? Take(Node parent)
    {
        lastUse = Time.Now;
        nextCull = Math.Max(nextCull, lastUse + rules.Spared);
        taken.RemoveAll(static n => !n.Exists);
        idle.RemoveAll(static n => !n.Exists);
        if (idle.Count == 0 && !Refill()) return null;
        var node = idle[^1];
        idle.RemoveAt(idle.Count - 1);
        taken.Add(node);
        // A delayed return in the pool compares this number, so one left from an earlier use no
        // longer applies.
        node.Life++;
        template.Place(node, parent);
        node.Active = true;
        return node;
    }

    /// <summary>Takes a copy back; false if the node is no copy of this template.</summary>
    public bool Return(Node node)
    {
        // A copy that is idle already counts as taken back, or the pool would destroy it.
        if (!taken.Remove(node)) return idle.Contains(node);
        lastUse = Time.Now;
        node.Active = false;
        template.Place(node, group);
        idle.Add(node);
        return true;
    }

    /// <summary>
    /// Runs only when nothing is idle, so the taken copies are the whole stock.
    /// </summary>
    bool Refill()
    {
        if (!template.Exists) return false;
        if (rules.Limit == 0 || taken.Count < rules.Limit) idle.Add(template.CreateIdle(group));
        else if (rules.ReuseOldest) Return(taken[0]);
        else return false;
        return true;
    }

    public void DestroyIdle()
    {
        foreach (var node in idle) node.Destroy();
        idle.Clear();
    }

    /// <summary>Destroys a few of the copies that have been idle longest.</summary>
    public void Cull()
    {
        if (idle.Count <= rules.Keep || Time.Now < nextCull) return;
        nextCull = Time.Now + rules.CullEvery;
        // With 25 idle, Keep 20 and CullCount 3, this pass destroys 3 and the next 2.
        int count = Math.Min(rules.CullCount, idle.Count - rules.Keep);
        for (int i = 0; i < count; i++) idle[i].Destroy();
        idle.RemoveRange(0, count);
    }

    public void Clear()
    {
        foreach (var node in idle.Concat(taken)) node.Destroy();
    }
}
