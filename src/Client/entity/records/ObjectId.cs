namespace Qinglan;

/// <summary>The number by which the server names a character: the kind in the upper half, the character's own number in the lower half. Pets are
/// known only by the whole number.</summary>
readonly record struct ObjectId(ObjectKind Kind, int Number, ulong Whole)
{
    public static ObjectId Of(ulong whole) => new(
        (whole >> 32) switch
        {
            1 => ObjectKind.Player,
            2 => ObjectKind.Monster,
            8 => ObjectKind.Clone,
            _ => ObjectKind.Pet,
        }, (int)(uint)whole, whole);

    public static long Player(int number) => Whole64(ObjectKind.Player, number);
    public static long Whole64(ObjectKind kind, int number) => ((long)kind << 32) + number;
}

enum ObjectKind { Player = 1, Monster = 2, Pet = 4, Clone = 8 }
