namespace Qinglan;

// The player's own pet and clone. Their managers decide when they appear and leave. Both stay with the player from map to map.
partial class CharacterPlayer
{
    const int FairyCallRow = 1021002;

    public void CreatePet(uint nTemplateID, ulong petId, Vector3 pos, byte isOutFight)
    {
        if (nTemplateID == 0) return;
        spawnPet(AssetsManager.LoadTemplate(Tables.GetPetDataConfig().getPetData((int)nTemplateID).name), nTemplateID, petId, pos, isOutFight);
    }

    public void spawnPet(Node? model, uint nTemplateID, ulong petId, Vector3 pos, byte isOutFight)
    {
        DestroyPet();
        if (!model.Exists) return;
        var (kind, pets) = (Tables.GetPetDataConfig().getPetData((int)nTemplateID), PetManager.Instance);
        var pet = m_kPet = Adopt<CharacterPetNew>(model, kind.Anim_Path, pos);
        var known = pets.GetPetDataByID(petId);
        pet.Become(kind, petId, known?.PetName ?? kind.desName, known?.PetLv ?? 0);
        if (known is not null) pet.pet_ai.updateai(pet, pets.DictionaryPetData.IndexOf(known));
        if (pets.CurrentPet is not null) pets.SetVitals(pet, pets.mypetHP, pets.mypetHP, pets.mypetMP, pets.mypetMP);
    }

    public void DestroyPet()
    {
        Dismiss(m_kPet);
        m_kPet = null;
    }

    public void CreateFenShen(FenShenProperty? known, Vector3 pos)
    {
        if (known is null) return;
        DestroyFenShen();
        int rebirths = character_property.GetFenShenZhuanShengLv();
        if (rebirths > CharacterFenShen.EggRebirths) CreateFenShenByCareer(known, pos);
        else if (rebirths == CharacterFenShen.EggRebirths) MakeClone(known, rebirths, pos);
    }

    public void CreateFenShenByCareer(FenShenProperty known, Vector3 pos)
    {
        if (MakeClone(known, character_property.GetFenShenZhuanShengLv(), pos) is not { } clone)
        {
            Log.Error("create fenShenObj error.");
            return;
        }
        int hp = fsv.FenShenShuXingValue[(int)eFighintPropertyCate.eFPC_MaxHP], mp = fsv.FenShenShuXingValue[(int)eFighintPropertyCate.eFPC_MaxMP];
        clone.fenshen_property.SetVitals(hp, hp, mp, mp);
        clone.fenShen_ai.updateai(clone, 0);
    }

    /// <summary>Creates the clone anew with another look. It keeps its place, its health and its buffs.</summary>
    public void RemakeFenShen()
    {
        if (m_kFenShen is not { Exists: true, fenshen_property: var was } old) return;
        BaseBuff[] buffs = [.. old.Buffs];
        CreateFenShen(fsv.fenshen_property, old.mirroPos);
        m_kFenShen?.fenshen_property.SetVitals(was.getHP(), was.getHPMax(), was.getMP(), was.getMPMax());
        foreach (var buff in buffs) m_kFenShen?.AddBuff(buff.m_nBuffId, buff.buffStartTime, buff.power, buff.lastTime);
        TopLeftView.instance?.ShowBuffIconList(m_kFenShen);
        ArenaCoreView.Instance?.DisPlayBuffIconList();
    }

    public void DestroyFenShen()
    {
        Dismiss(m_kFenShen);
        m_kFenShen = null;
    }

    /// <summary>Called when the player has been moved without walking: brings all his followers to his new place.</summary>
    public void BringCompanions()
    {
        foreach (var follower in (ReadOnlySpan<Follower?>)[m_kPet, m_kFenShen, _kFariy, m_XianTong])
            if (follower.Exists) follower.Rejoin();
    }

    /// <summary>Lets the player and his companions forget an enemy who has died or left.</summary>
    public void ForgetEnemy(Character gone)
    {
        if (FightPropert is { } own && own.m_kLockedEnemy == gone) own.SetLockedEnemy(null);
        foreach (var companion in (ReadOnlySpan<Character?>)[m_kPet, m_kFenShen])
            if (companion?.FightPropert is { } fight && fight.m_kLockedEnemy == gone) fight.m_kLockedEnemy = null;
    }

    /// <summary>Lets the player and his companions forget everything about a character who has left, as his figure may soon belong to another
    /// one.</summary>
    public void ForgetFigure(Character gone)
    {
        ForgetEnemy(gone);
        foreach (var fighter in (ReadOnlySpan<Character?>)[this, m_kPet, m_kFenShen])
        {
            if (!fighter.Exists) continue;
            fighter.skill?.Forget(gone);
            if (fighter.AttackTarget == gone) fighter.AttackTarget = null;
            if (fighter.GetAI()?.m_kPursueState is { } pursuit && pursuit.m_kPursurTarget == gone) pursuit.m_kPursurTarget = null;
        }
    }

    /// <summary>For scripts: shows the player as the cart that he escorts.</summary>
    public void ChangeToFairy(FairyType fairy, FairyLevel lv) => character_avatar?.ChangeToFairy(fairy, lv, this);
    public void StopFairy() => character_avatar?.StopFairy();

    /// <summary>Moves the player. For scripts, an escorted figure that has fallen behind notes his new place.</summary>
    public override void setPosition(Vector3 pos)
    {
        base.setPosition(pos);
        if (_kFariy.Exists && Vector3.Distance(Position, _kFariy.Position) > Tables.GetPublicDataConfig().getPublicData(FairyCallRow).type7Data)
            _kFariy.addMasterPos(pos, false);
    }

    /// <summary>Creates the player's clone. Null if there is no such look.</summary>
    CharacterFenShen? MakeClone(FenShenProperty known, int rebirths, Vector3 pos)
    {
        var (figure, clips) = CharacterFenShen.LookOf(known, rebirths, FenShenManager.Instance.fenShenYuanShenInfoFromService.uHuanHua);
        if (AssetsManager.LoadTemplate(figure) is not { } model) return null;
        if (rebirths > CharacterFenShen.EggRebirths) model.LocalScale = new(CharacterFenShen.Size);
        m_kFenShen = Adopt<CharacterFenShen>(model, clips, pos);
        m_kFenShen.Become(known, rebirths, character_property.GetName() + "的分身");
        return m_kFenShen;
    }

    /// <summary>Makes the model a companion of this player. His own companions choose their enemies and report their blows themselves.</summary>
    T Adopt<T>(Node model, string clips, Vector3 pos) where T : Companion
    {
        model.Persistent = true;
        var companion = Companion.Of<T>(model, this, clips, pos);
        model.Add<FightProperty>();
        companion.skillArea = model.Add<SkillArea>(area => area.owner = companion);
        return companion;
    }

    static void Dismiss(Companion? companion)
    {
        if (companion is null) return;
        if (companion.Exists) companion.RemoveAllBuffObject();
        TopLeftView.instance?.ShowBuffIconList(companion);
        companion.Node.Destroy();
    }
}
