/*
 * Fills a window with tabs and figure stands, then checks that tabs switch pages and that a stand
 * replaces its figure. TabPages ties a name to a tab and its page, while the local functions Stand
 * and Show reach a stand by name and load a model with its animations.
 */
namespace Showcase;

/// <summary>Tabs with their pages, and figures on stands, shown in a window of their own.</summary>
static class StandsShowcase
{
    const string Window = "ui_kit_stands";

    [Chapter]
    static void TabsAndStands(Playing game)
    {
        game.Enter(new(Level: 12, Career: 2));
        UIManager.Instance.openWindowUI(Window, null);
        var window = game.See(Window);
        var tabs = new TabPages<string>();
        foreach (string name in (string[])["figures", "words"]) tabs.Add(name, window.Find($"tabs/{name}"), window.Find($"pages/{name}"));
        tabs.Add("closed", window.Find("tabs/closed"), function: FunctionName.Advanced);
        tabs.Select("figures");
        tabs.SetDot("words", true);

        Stand("hero").ShowPlayer();
        Show("pet", "Mount/huolin");
        // The second figure must take the place of the first: the check below expects a single
        // child at the foot.
        Show("pet", "Pet/xiaohuli");
        Show("mount", "Mount/baima");
        Show("person", "Npc/cunzhang");
        game.Await(() => Stand("person").Figure.Exists).Picture("sees figures of every kind");
        game.Check(Stand("pet").Figure!.Name.Contains("xiaohuli") && game.See("pet/stand/foot").Children.Count() == 1);

        // The role has level 12, so this tap only brings up a text with 14, and the selected page
        // stays.
        game.Tap("tabs/closed").Read("14").Check(tabs.Current == "figures");
        game.Tap("tabs/words").Read("第二页").Gone("pages/figures");

        FigureStand Stand(string name) => game.See($"{Window}/{name}/stand").Get<FigureStand>();
        void Show(string stand, string figure) => Stand(stand).ShowModel($"Models/Prefab/{figure}", $"Models/Animation/{figure}");
    }
}
