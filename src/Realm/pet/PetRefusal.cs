/*
 * Names the results special to pets as constants of Result, so that handlers return them just like
 * its own members.
 */
namespace Realm;

static class PetRefusal
{
    /// <summary>
    /// Refusals are negative, while the paid attempts that failed, below, are positive.
    /// </summary>
    public const Result TooMany = (Result)(-99997800), NoSuchPet = (Result)(-99997801), IsOut = (Result)(-99997802);
    public const Result IsPartner = (Result)(-99997803), WearsEquipment = (Result)(-99997804), NoFreeSlot = (Result)(-99997805);
    public const Result KnowsSkill = (Result)(-99997806), Unconscious = (Result)(-99997807), AheadOfMaster = (Result)(-99997808);
    public const Result MustEvolve = (Result)(-99997809), CannotFuse = (Result)(-99997810), BadName = (Result)(-99997811);
    public const Result NoPointsSpent = (Result)(-99997812), IsDivine = (Result)(-99997813);
    /// <summary>
    /// The number before this one, -99997814, has no name here.
    /// </summary>
    public const Result ScoreTooLow = (Result)(-99997815);

    /// <summary>The results of attempts that were paid for, but failed.</summary>
    public const Result NotStrengthened = (Result)1000002801, NotEvolved = (Result)1000002802, NotFused = (Result)1000002803;
}
