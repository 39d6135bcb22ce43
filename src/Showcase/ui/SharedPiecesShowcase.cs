/*
 * Fills one window with shared controls in known states, then works them by taps and keys and
 * checks what they report. The local function Part finds a control by its path below the window,
 * so its names must match the nodes of the layout. Callbacks raise the counters claims and ends,
 * which show how often a control has fired.
 */
using Qinglan;

namespace Showcase;

/// <summary>The controls that many windows share, shown in a window of their own.</summary>
static class SharedPiecesShowcase
{
    const string Window = "ui_kit_parts";
    const uint Iron = 5000101;

    [Chapter]
    static void SharedPieces(Playing game)
    {
        game.Enter(new(Level: 20, Gold: 128_000, Items: [(Iron, 3)]));
        UIManager.Instance.openWindowUI(Window, null);
        Part<Cost>("gold").ShowOwned(eGoldType.gold, 20_000);
        Part<Cost>("honor").Show(eGoldType.rongyu, 300);
        Part<Cost>("item").ShowItem((int)Iron, 5);
        Part<Stepper>("count").Show(1, max: 50);
        int claims = 0, ends = 0;
        Part<Countdown>("time").For(5, () => ends++);
        foreach (var state in Enum.GetValues<ClaimState>()) Part<ClaimButton>($"{state}".ToLowerInvariant()).Show(state, () => claims++);
        foreach (var (i, name) in new[] { "一剑霜寒", "月下听风", "云中君", "白衣渡江", "青岚", "无名小卒" }.Index())
        {
            var row = Part<RankRow>($"row{i + 1}");
            row.Show(i < 5 ? i + 1 : 0, own: i == 4, name, "昆仑派", $"{98_000 - i * 7_310}");
            row.Head!.Show(CHARACTER_CAREER.CC_BEGIN + 1 + i % 3, i % 2 == 0 ? eUseSex.Male : eUseSex.Female, level: 80 - i, online: i < 5);
        }
        game.Picture("sees the shared pieces");

        // Three of five iron are too few. After two more are given, the cost must read 5/5 without
        // being shown anew.
        game.Check(!Part<Cost>("item").Enough).Give(Iron, 2).Read("5/5").Check(Part<Cost>("item").Check());
        game.Check(!Part<Cost>("honor").Check());
        game.Tap("claims/ready").Check(claims == 1 && !Playing.CanTap(game.See("claims/claimed")));
        game.Hold("Button_Add", 1.05f).Check(Part<Stepper>("count").Value == 8);
        // The keys type 66, which is above the maximum, so the value must end at 50.
        game.Tap("InputCount").Press(Key.D6).Press(Key.D6).Check(Part<Stepper>("count").Value == 50);
        game.Tap("claims/ready").Gone(Keypad.Window);
        // Two seconds after zero, the callback must still have run only once.
        game.Read("剩余 00:00").Wait(2).Check(ends == 1);

        T Part<T>(string name) where T : Component => game.See($"{Window}/{name}").Get<T>();
    }
}
