/*
 * Gives the city's statue the look of the ruler in two ways. Enthrone changes the NPC's own data
 * before CreateNPC loads his model, while RefreshCastellan swaps the figure of a statue that
 * already stands, whose node Show has kept in castellanNPC.
 */
namespace Qinglan;

// The statue of the city's lord, which shows the figure and the name of the present ruler.
partial class NPCManager
{
    public Node? castellanNPC;

    static CastellanVo? Ruler => CityWarManager.Instance.CurCastellanVo is { ID: > 0 } ruler ? ruler : null;

    public void RefreshCastellan()
    {
        if (!castellanNPC.Exists) return;
        if (Ruler is { } ruler && Global.InMapType(MapCate.City)) RefreshCastellanModel(ruler, castellanNPC);
        castellanNPC.Active = true;
    }

    public void RefreshCastellanModel(CastellanVo ruler, Node? statue)
    {
        if (!statue.Exists || ViewHelper.GetWarModelByCareer(ruler.career, ruler.sex) is not { } path) return;
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            // The statue may have been removed while the model was loading.
            if (template is not null && statue.Exists) setNewWarModel(template, ruler, statue);
        });
    }

    public void setNewWarModel(Template asset, CastellanVo ruler, Node statue)
    {
        // The new figure gets the same name, so that the next change finds and removes it.
        statue.FindOrNull("model")?.Destroy();
        asset.Create(statue).Name = "model";
        statue.GetOrNull<RenderProperty>()?.CalBounds();
        statue.GetOrNull<NameShow>()?.GenerateHeadUI(ruler.name, WorshipRules.Statue, NAME_SHOW_TYPE.NST_NPC, Global.npcWarNameHeight, 0, ruler.guildName);
    }

    static void Enthrone(NPC statue)
    {
        // Without a ruler the statue keeps its own data.
        if (Ruler is not { } ruler) return;
        (statue.npcModel, statue.npcName, statue.guildName) =
            (ViewHelper.GetWarModelByCareer(ruler.career, ruler.sex) ?? statue.npcModel, ruler.name, ruler.guildName);
    }
}
