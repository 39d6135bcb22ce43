using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>Marks a method <c>(Server, Role, AttributeSum)</c> that adds a growth system's share to a role's attributes.</summary>
sealed class AddsAttributesAttribute : ListenerAttribute;

/// <summary>The shares of all growth systems. Percentages apply to the whole sum, so the order does not matter.</summary>
sealed class AttributeSum
{
    public const int Count = eFpc_End - eFPC_MaxHP;

    static readonly Action<Server, Role, AttributeSum>[] shares = Marked.Methods<AddsAttributesAttribute, Action<Server, Role, AttributeSum>>();

    readonly long[] values = new long[Count];
    readonly double[] percents = new double[Count];

    /// <summary>Combat power that a table grants besides what the attributes are worth.</summary>
    public long ExtraPower { get; set; }

    public static AttributeSum Of(Server server, Role role)
    {
        var sum = new AttributeSum();
        Events.Raise(server, shares, add => add(server, role, sum));
        return sum;
    }

    /// <summary>Adds to one attribute. Kind 0 is how tables say "none".</summary>
    public void Add(eFighintPropertyCate kind, long value)
    {
        if (kind != eFPC_None) values[kind - eFPC_MaxHP] += value;
    }

    /// <summary>Adds attributes as tables list them: kind, value, kind, value.</summary>
    public void AddPairs(IEnumerable<int> pairs)
    {
        foreach (int[] pair in pairs.Chunk(2)) Add((eFighintPropertyCate)pair[0], pair[1]);
    }

    public void AddPercent(eFighintPropertyCate kind, double percent) => percents[kind - eFPC_MaxHP] += percent;

    /// <summary>The sums of all attributes, in the order of the wire, as the combat power counts them.</summary>
    public int[] Totals() => Raised(values);

    /// <summary>The attributes as fights count them, in the order of the wire. The attribute "attack", which medals, titles, heroes and a clone's skill
    /// give, is added to each of the four attacks that the role's page shows, so that percentages raise it, too.</summary>
    public int[] Strengths()
    {
        long[] shared = [.. values];
        for (var kind = eFPC_PAttackDL; kind <= eFPC_MAttackUL; kind++) shared[kind - eFPC_MaxHP] += values[eFPC_TotalAttack - eFPC_MaxHP];
        shared[eFPC_TotalAttack - eFPC_MaxHP] = 0;
        return Raised(shared);
    }

    int[] Raised(long[] sums) => [.. sums.Select((sum, i) => int.CreateSaturating(sum + sum * percents[i] / 100))];
}
