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

    /// <summary>A kind of pet, with the level from which it can be led.</summary>
    public void Show(PetDataItem kind) => Show(kind, kind.desName, $"携带等级 [fcb136]{kind.level}级[-]");

    void Show(PetDataItem kind, string name, string level)
    {
        Write(Node, "name", name);
        Write(Node, "facts/level", level);
        Node.Get<Image>("flag").Sprite = PetManager.GetPetFlagByType(kind.type);
        UpdateLadder(kind);
    }

    /// <summary>A figure that is on show already stays turned as it was.</summary>
    void UpdateLadder(PetDataItem kind)
    {
        if (kind.name == shownModel || !Node.ActiveInTree) return;
        shownModel = kind.name;
        Stand(Node.Get<FigureStand>("petRotBg"), kind);
    }

    public static void Stand(FigureStand stand, PetDataItem kind) => stand.ShowModel(kind.name, ClipsOf(kind.name, kind.Anim_Path));

    /// <param name="own">Empty for a model whose clips are in the folder of its name.</param>
    public static string ClipsOf(string model, string own) => own != "" ? own : "Models/Animation/Pet/" + Path.GetFileName(model);
}
