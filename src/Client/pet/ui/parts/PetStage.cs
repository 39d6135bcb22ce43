using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>The part pet_stage: a pet's figure, which turns when it is dragged, below its name and kind.</summary>
sealed class PetStage : Component
{
    string shownModel = "";

    public void Show(PetDataVo pet)
    {
        Show(pet.SG_petItem, pet.PetName, $"{pet.PetLv}级");
        Write(Node, "facts/power", $"评分 [fcb136]{pet.PetScore}[-]");
        Write(Node, "facts/powerNew", $"战力 [fcb136]{PetManager.SetPetAttribute(pet).Power}[-]");
    }

    /// <summary>Shows a kind of pet, with the level that its table row asks of the player. The server does not check this level.</summary>
    public void Show(PetDataItem kind) => Show(kind, kind.desName, $"携带等级 [fcb136]{kind.level}级[-]");

    void Show(PetDataItem kind, string name, string level)
    {
        Write(Node, "name", name);
        Write(Node, "facts/level", level);
        Node.Get<Image>("flag").Sprite = PetManager.GetPetFlagByType(kind.type);
        UpdateLadder(kind);
    }

    /// <summary>Shows the figure of this kind of pet. If it is already on show, nothing happens, so that it keeps its rotation.</summary>
    void UpdateLadder(PetDataItem kind)
    {
        if (kind.name == shownModel || !Node.ActiveInTree) return;
        shownModel = kind.name;
        Stand(Node.Get<FigureStand>("petRotBg"), kind);
    }

    public static void Stand(FigureStand stand, PetDataItem kind) => stand.ShowModel(kind.name, ClipsOf(kind.name, kind.Anim_Path));

    /// <param name="own">The folder that the pet's table row names; empty for a model whose animations are in the folder of its name.</param>
    public static string ClipsOf(string model, string own) => own != "" ? own : "Models/Animation/Pet/" + Path.GetFileName(model);
}
