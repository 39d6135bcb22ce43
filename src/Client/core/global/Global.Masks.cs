/*
 * Stores the role's flags and counters packed into 32-bit words, and unpacks them for the features
 * that ask. The getters take either a running number, which they split into word and position, or
 * the word and the position within it. Bit and Byte do the unpacking, and getMaskInType picks the
 * store by a type.
 */
namespace Qinglan;

enum DayMaskType { DayMask, DayMask1, DayMask2, DayMask3, DayMask_Total }

/// <summary>
/// Only the first 8 words have names; the total of 32 sizes the array, and the other words are
/// reached by running number.
/// </summary>
enum DayByteMaskType
{
    DayByteMask, DayByteMask1, DayByteMask2, DayByteMask3, DayByteMask4, DayByteMask5, DayByteMask6, DayByteMask7,
    DayByteMask_Total = 32,
}

enum MaskType { Mask, Mask1, Mask2, Mask3, Mask_Total }

enum TotalMaskType { Mask0, Mask1, Mask2, Mask3, Mask4, Mask5, Mask6, Mask7 }

// Flags and small counters that the server keeps for the role. Many features test them; only the server changes them.
sealed partial class Global
{
    /// <summary>128 flags that start anew each day.</summary>
    public static uint[] dayMask = new uint[(int)DayMaskType.DayMask_Total];
    /// <summary>128 counters that start anew each day.</summary>
    public static uint[] dayByteMask = new uint[(int)DayByteMaskType.DayByteMask_Total];
    /// <summary>128 flags that stay, also read as 16 counters.</summary>
    public static uint[] taskMaskOnce = new uint[(int)MaskType.Mask_Total];
    public static ulong loginAwardMask, loginGetAwardMask;

    public static uint getDayMask(DayMaskType t) => dayMask[(int)t];
    /// <summary>
    /// Flag 37 is bit 5 of word 1. Numbers from 128 on lie outside the array and throw.
    /// </summary>
    public static bool getDayMask(int n) => Bit(dayMask[n / 32], n);
    public static bool getDayMask(DayMaskType t, int b) => Bit(dayMask[(int)t], b);

    public static uint getMask(MaskType t) => taskMaskOnce[(int)t];
    public static bool getMask(int n) => Bit(taskMaskOnce[n / 32], n);
    public static bool getMask(MaskType t, int b) => Bit(taskMaskOnce[(int)t], b);
    /// <summary>
    /// Counter 6 is byte 2 of word 1, which is bits 16 to 23. Numbers above 15 give 0 instead of
    /// throwing.
    /// </summary>
    public static uint getByteMask(int i) => i > 15 ? 0 : Byte(taskMaskOnce[i / 4], i % 4);

    public static uint getDayByteMask(DayByteMaskType t) => dayByteMask[(int)t];
    public static uint getDayByteMask(int n) => Byte(dayByteMask[n / 4], n % 4);
    public static uint getDayByteMask(DayByteMaskType t, int b) => b > 3 ? 0 : Byte(dayByteMask[(int)t], b);

    public static bool getAwardMask(int i) => (loginAwardMask >> i & 1) != 0;
    public static bool getAwardGotMask(int i) => (loginGetAwardMask >> i & 1) != 0;

    /// <summary>
    /// Mask0 and Mask2 read the same daily flags, Mask1 and Mask5 the same lasting ones; Mask3 and
    /// Mask4 are false.
    /// </summary>
    public static bool getMaskInType(TotalMaskType t, int i) => t switch
    {
        TotalMaskType.Mask0 or TotalMaskType.Mask2 => getDayMask(i),
        TotalMaskType.Mask1 or TotalMaskType.Mask5 => getMask(i),
        TotalMaskType.Mask6 => getAwardMask(i),
        TotalMaskType.Mask7 => getAwardGotMask(i),
        _ => false,
    };

    static bool Bit(uint word, int n) => (word >> (n & 31) & 1) != 0;
    static uint Byte(uint word, int n) => word >> 8 * n & 0xff;
}
