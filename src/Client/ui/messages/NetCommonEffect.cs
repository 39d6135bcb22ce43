/*
 * Turns a result code from the server into a sound and an effect or a text. Read stores the code
 * that Apply then uses, so it has to run first.
 */
namespace Qinglan;

/// <summary>The server says how something went: an effect over the screen, or a message.</summary>
[ServerMessage(eG2CType.s2c_901)]
sealed class NetCommonEffect : ServerMessage
{
    const float Seconds = 1.5f;
    const string Effects = "Effect/Prefab/UI/";

    ushort code;

    protected override void Read(ref FrameReader r) => code = r.U16();

    protected override void Apply()
    {
        const int failed = 403, lookWorn = 406;
        // 403 alone gets the failure sound, and 406 gets none. A code without a case below still
        // plays the success sound, but shows nothing.
        if (code != lookWorn) AudioManager.Instance.PlayResult(succeeded: code != failed);
        switch (code)
        {
            case 201: AsceningStarManager.Instance.RefreshStarToMoonEffect(); break;
            // The last digit picks the effect, so 302 plays jianzaochenggong_2.
            case >= 301 and <= 303: Play($"jianzaochenggong/jianzaochenggong_{code - 300}"); break;
            case 401: Play("xiuxingchenggong/xuixingchenggong"); break;
            case 402 or 404 or 405: Play("tishengchenggong/tishengchenggong"); break;
            case failed: Play("tishengshibai/tishengshibai"); break;
            case lookWorn: ViewHelper.DisplayMessageLanguage("fenshen_huanhua_success"); break;
        }
    }

    /// <summary>Plays an effect above all windows.</summary>
    static void Play(string name)
    {
        var effect = EffectManager.Instance.createFX(Effects + name, UIManager.Instance.AnyRoot, Seconds);
        ToolFunc.SetLayerRecursively(effect, Layers.Of(Constant.UI_CULLMASK_TOPTOPUI));
    }
}
