/*
 * Builds and removes the two companions that another player can show. Each Create method checks
 * its data, gives the previous companion back, takes a figure with Take, lets Companion.Of bind it
 * to this player, and ends with Become. Vitals, names and looks come from the player's stored pdv
 * and fsv data, so these must be filled before the call.
 */
namespace Qinglan;

// The pet and the clone of another player. Their figures come from pools.
partial class CharacterPlayerOther
{
    const string Pets = "PetPrefabs", Clones = "FenShenPrefabs";

    public void CreatePet(Character masterowner, uint nTemplateID, ulong petId, Vector3 vpos, int level)
    {
        if (nTemplateID == 0) return;
        var kind = Tables.GetPetDataConfig().getPetData((int)nTemplateID);
        if (kind.name.Length == 0)
        {
            Log.Error($"create pet error! modelName:{kind.name} _modelID:{nTemplateID}_petId:{petId}");
            return;
        }
        // The old pet goes back before the new one is taken. If Take then finds no model, the
        // player is left without a pet, whereas a template without a name has returned above and
        // leaves the old pet in place.
        DestroyPet();
        if (Take(Pets, kind.name) is not { } model) return;
        m_kPet = Companion.Of<CharacterPetNewNet>(model, this, kind.Anim_Path, vpos);
        var known = character_other_property!.pdv;
        var vitals = known.pet_property;
        m_kPet.pet_property.SetVitals(vitals.getHP(), vitals.getHPMax(), vitals.getMP(), vitals.getMPMax());
        m_kPet.Become(kind, petId, known.PetName, level);
    }

    public void DestroyPet()
    {
        GiveBack(Pets, m_kPet);
        m_kPet = null;
    }

    public void CreateFenShen(CharacterOtherProperty masterowner, int uZhuangShengLv, bool bFenShenFight, Vector3 vpos)
    {
        // With the fight flag off, or below EggRebirths, nothing changes: a clone that is already
        // shown stays until DestroyFenShen.
        if (!bFenShenFight || uZhuangShengLv < CharacterFenShen.EggRebirths) return;
        var known = masterowner.fsv;
        var (figure, clips) = CharacterFenShen.LookOf(known.fenshen_property, uZhuangShengLv, known.uHuanHua);
        if (figure.Length == 0)
        {
            Log.Error("create pet error! modelName:");
            return;
        }
        DestroyFenShen();
        if (Take(Clones, figure) is not { } model) return;
        model.LocalScale = new(CharacterFenShen.Size);
        m_kFenShen = Companion.Of<CharacterFenShenOther>(model, this, clips, vpos);
        m_kFenShen.Become(known.fenshen_property, uZhuangShengLv, masterowner.GetName() + "的\n分身");
    }

    public void DestroyFenShen()
    {
        GiveBack(Clones, m_kFenShen);
        m_kFenShen = null;
    }

    /// <summary>Takes a figure from its pool. A missing model is replaced by its substitute.</summary>
    static Node? Take(string name, string path)
    {
        var pool = Pool.Named(name) ?? new Pool(name, new Node(name, MainLogic.sMainLogic?.poolObj));
        if (!pool.Has(path))
        {
            // The template is looked up only while the pool does not know the path. Null makes the
            // caller stop.
            if (BundleMemManager.Instance.getTemplateByName(path) is not { } template) return null;
            pool.Register(path, template, new(Keep: 2));
        }
        return pool.Take(path);
    }

    /// <summary>Returns a companion's figure to its pool. Nobody may keep it as a target, as it may soon belong to somebody else.</summary>
    static void GiveBack(string pool, Companion? companion)
    {
        // A player without a companion passes null here, for example at his first CreatePet.
        if (!companion.Exists) return;
        // The ties are cut before the return, or the next owner could get the figure with old
        // buffs and an old head board.
        CharacterPlayer.sPlayerMe?.ForgetFigure(companion);
        companion.RemoveAllBuffObject();
        companion.m_hud?.RemoveHeadUI();
        if (Pool.Named(pool) is { } home) home.Return(companion.Node);
        else companion.Node.Destroy();
    }
}
