/*
 * Checks how companions follow the player, choose and forget enemies, and come and go at the
 * realm's word. Simple following is tried on MindStage, where a companion is made directly and the
 * player is sent off by a state message. Where the realm takes part, FightStage is used, mostly
 * through Grown, which raises the player's level, calls pet and clone and waits until they are
 * there. Since figures and messages need time, the tests wait for a condition with a limit instead
 * of checking at once.
 */
using System.Numerics;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>Tests the figures that follow the player, and the pets and clones that the realm gives to him and to others.</summary>
public sealed class CompanionTests
{
    /// <summary>
    /// The levels steer Grown: at 2 it waits for the pet alone, at 42 for the clone too.
    /// </summary>
    const int PetLevel = 2, CloneLevel = 42, City = 100000002, Fox = 6001;

    [Theory]
    [InlineData("pet", 3)]
    [InlineData("clone", 2)]
    [InlineData("child", 4)]
    [InlineData("fairy", 5)]
    public void Each_follows_on_the_players_own_way_and_stays_a_few_cells_behind(string kind, int most)
    {
        using var stage = new MindStage();
        var me = stage.Me;
        // Child and fairy are also entered in the player's own fields here.
        Follower follower = kind switch
        {
            "pet" => stage.Pet(),
            "clone" => stage.Clone(),
            "child" => me.m_XianTong = stage.Bare<CharacterXianTong>(),
            _ => me._kFariy = stage.Bare<CharacterFairy>(),
        };
        var goal = stage.Beside(20);
        me.player_ai.SendStateMessage(CS_PURSUE, goal);
        stage.Watch(follower, () => me.mirroPos == goal);
        // When the player arrives, his companion is still on the way. These seconds let it catch
        // up and come to rest.
        stage.Step(3);
        // The lower bound of 1 matters too: a companion must not end in the player's own cell.
        Assert.InRange(AStarAlgorithm.GetInstance().characterDisGrid(me, follower), 1, most);
        Assert.Equal((CS_IDLE, goal.Z), (follower.GetAI()!.GetCharacterState(), follower.mirroPos.Z));
        Assert.True(me.pursueInGridCenter);
    }

    [Fact]
    public void A_pet_that_the_player_has_left_behind_at_one_leap_forgets_its_enemy_and_comes()
    {
        using var stage = new MindStage();
        var pet = stage.Pet();
        // The enemy stands near the pet's old place. Holding on to it would keep the pet there, 18
        // away from the player.
        pet.FightPropert!.m_kLockedEnemy = stage.Monster(-2);
        stage.Me.mirroPos = stage.Beside(18);
        stage.Step(7);
        Assert.Null(pet.FightPropert.m_kLockedEnemy);
        Assert.InRange(AStarAlgorithm.GetInstance().characterDisGrid(stage.Me, pet), 1, 2);
    }

    [Fact]
    public void A_pet_forgets_a_monster_that_leaves_sight()
    {
        using var stage = new FightStage();
        stage.Me.CreatePet(Fox, 9ul << 32, stage.Me.mirroPos, 1);
        var monster = stage.Me.m_kPet!.FightPropert!.m_kLockedEnemy = MonsterManager.Instance.getAllMonsterList()[0];
        // The monster leaves without dying, and the pet must still not keep it as an enemy.
        MonsterManager.Instance.Vanish((uint)monster.GetProperty()!.GetInstanceID(), ELeaveReson.ELR_NORMAL);
        Assert.Null(stage.Me.m_kPet.FightPropert.m_kLockedEnemy);
    }

    [Fact]
    public void The_player_and_his_clone_have_each_their_own_switch_for_a_skill()
    {
        using var stage = Grown(CloneLevel);
        var (book, clone) = (SkillTalentManager.Instance, stage.Me.m_kFenShen!);
        int id = clone.fenShen_ai.m_kAISkillBehavious[0].nSkillID;
        // Switches automatic use off for the player and sets the slider to 30.
        book.SkillAutoRelease(id, 0, 30);
        // The realm then reports the clone's skills, among them the same one. This must touch
        // neither the player's switch nor his slider.
        stage.OnRealm.Send(Realm.CloneMessages.Skills(stage.OnRealm.Retinue.Clone!.State));
        stage.World.Until(() => false, 0.5f);
        Global.AutoFight = true;
        Assert.Equal((false, true), (stage.Me.IsCanCast(id), clone.IsCanCast(id)));
        Assert.Equal(30, book.GetSkillVo(id)!._SliderValue);
        Assert.Contains(clone.fenShen_ai.m_kAISkillBehavious, skill => skill.nSkillID == id);
    }

    [Fact]
    public void A_cart_stands_and_runs_where_and_as_its_rider_does()
    {
        using var stage = new MindStage();
        var figure = new Node("cart");
        figure.Add<ClipPlayer>();
        var cart = stage.Me.M_fairy = figure.Add<CharacterFairyNew>(one => one.owner = stage.Me);
        stage.Taught(cart);
        // The cart has to run at once, before any frame has passed.
        stage.Me.player_ai.SendStateMessage(CS_MOVE, stage.Beside(2));
        Assert.Equal("run", cart.SG_animation!.Playing);
        stage.Step(1);
        // Unlike the followers above, the cart is expected at exactly the player's place and not
        // some cells behind.
        Assert.Equal(("idle", stage.Me.mirroPos), (cart.SG_animation.Playing, cart.mirroPos));
    }

    [Theory]
    [InlineData(PetLevel)]
    [InlineData(CloneLevel)]
    public void The_realm_gives_a_companion_that_joins_the_players_fight(int level)
    {
        using var stage = Grown(level);
        Companion companion = level == PetLevel ? stage.Me.m_kPet! : stage.Me.m_kFenShen!;
        // Sends the pet to rest, so that the health the monster loses later is not the pet's
        // doing.
        if (level == CloneLevel) PetManager.Instance.SendAskSetPetStatus(PetManager.Instance.OutPetId, (byte)petState.Idle);
        var prey = stage.Face(MonsterManager.Instance.getAllMonsterList().MinBy(monster => Vector3.Distance(monster.mirroPos, stage.Me.mirroPos))!);
        stage.Me.BringCompanions();
        stage.FramesUntil(() => false, 150);
        // Read after the companions have come and settled, so earlier losses do not count.
        int whole = prey.monster_property.getHP();
        // The player counts as fighting, as after a blow between him and the monster, but he does not attack himself.
        stage.Me.FightPropert!.m_bEnterFight = true;
        Assert.NotEqual(-1, stage.FramesUntil(() =>
        {
            // Set again at each check, because the companion might choose another enemy. The test
            // asks whether it fights, not whom it picks.
            companion.FightPropert!.m_kLockedEnemy = prey;
            return companion.AttackTarget is not null && prey.monster_property.getHP() < whole;
        }));
    }

    [Fact]
    public void Companions_go_along_to_other_maps_fall_come_back_and_leave_with_the_player()
    {
        using var stage = Grown(CloneLevel);
        var (world, pet, clone) = (stage.World, stage.Me.m_kPet!, stage.Me.m_kFenShen!);
        // The pet has the player's level, and its health is the greatest health that the realm
        // knows for it.
        Assert.Equal(("青岚的\n小狐狸", CloneLevel, stage.OnRealm.Retinue.Pet!.MaxHp), (pet.pet_property.name, pet.pet_property.level, pet.pet_property.getHP()));
        Assert.NotEmpty(clone.fenShen_ai.m_kAISkillBehavious);

        stage.OnRealm.Travel(world.Server.Maps.EntranceOf(City)!);
        // Both conditions are needed: the number of the map alone does not show that loading is
        // over.
        Assert.True(world.Until(() => Global.m_bInGame && SceneManager.Instance.currentMapID == City));
        world.Until(() => false, 3);
        Assert.All((Companion[])[pet, clone], one => Assert.Equal(2, AStarAlgorithm.GetInstance().characterDisGrid(stage.Me, one)));

        world.Server.Hits.Deal(stage.OnRealm, stage.OnRealm.Retinue.Pet!, new(int.MaxValue / 2, 1));
        Assert.True(world.Until(() => !pet.Exists && PetManager.Instance.DeadPetId != 0, 1));
        // Reads the player's field anew, since the variable still holds the pet that fell.
        Assert.True(world.Until(() => stage.Me.m_kPet.Exists));

        // Taken again, so that the end of the test looks at the pet that came back.
        pet = stage.Me.m_kPet!;
        world.Main.BackToLogin(null);
        Assert.True(world.Until(() => !pet.Exists && !clone.Exists));
    }

    [Fact]
    public void The_pet_of_another_player_comes_with_him_walks_and_is_called_back()
    {
        using var stage = new FightStage();
        var server = stage.World.Server;
        // Picks a resident of level 62, high enough for a clone, who has a pet out.
        var other = server.Residents.Pick(1, (int)CloneLevel + 20, role => role.State<Realm.PetState>().Out != 0).Single();
        var here = stage.OnRealm.Role.Place;
        other.Travel(here with { X = here.X + 3 });
        // He appears three cells to one side and walks to six cells on the other, so his
        // companions have nine cells to follow.
        other.Resident!.GoTo(here with { X = here.X - 6 });
        // Looked up at each call, because he is unknown until he comes into sight.
        CharacterPlayerOther? Seen() => PlayerManager.Instance.getPlayerOther((int)other.Role.Id);
        Assert.True(stage.World.Until(() => Seen() is { m_kPet: not null, m_kFenShen: not null }));

        var (pet, clone) = (Seen()!.m_kPet!, Seen()!.m_kFenShen!);
        var (petFrom, cloneFrom) = (pet.mirroPos, clone.mirroPos);
        Assert.True(stage.World.Until(() => pet.mirroPos != petFrom && clone.mirroPos != cloneFrom, 200));
        // Locks the other's pet, to see that the lock is released when the pet is called back.
        stage.Me.FightPropert!.m_kLockedEnemy = pet;
        other.Retinue.Pet!.GoBack();
        other.Retinue.Clone!.GoBack();
        Assert.True(stage.World.Until(() => Seen() is { m_kPet: null, m_kFenShen: null }, 1));
        Assert.Null(stage.Me.FightPropert.m_kLockedEnemy);
    }

    /// <summary>The pet has to wait only while the map changes.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pet_comes_after_a_leap_in_a_map_that_the_realm_has_led_into(bool sameScene)
    {
        using var stage = Grown(PetLevel);
        var me = stage.Me;
        // Travels to the place where he already stands, so the realm leads him in again without a
        // new scene.
        if (sameScene) stage.OnRealm.Travel(stage.OnRealm.Role.Place);
        stage.World.Until(() => false, 1);
        // A leap of twelve cells without walking. The pet has to come within six by itself.
        me.mirroPos = PathGrid.Center(me.m_curGridIndexX, me.m_curGridIndexZ - 12);
        Assert.True(stage.World.Until(() => AStarAlgorithm.GetInstance().characterDisGrid(me, me.m_kPet) <= 6, 8));
    }

    /// <summary>
    /// Gives a stage whose player has reached the level and whose companions stand beside him.
    /// Experience is given one level's worth at a time until the level is reached, and the
    /// companions are called afterwards.
    /// </summary>
    static FightStage Grown(int level)
    {
        var stage = new FightStage();
        while (stage.OnRealm.Level < level) stage.OnRealm.GainExperience((int)stage.OnRealm.Role.ExpOfLevel(stage.World.Server.Tables));
        Showcase.PreparedPets.CallFox(stage.OnRealm);
        Showcase.PreparedClone.Call(stage.OnRealm);
        // The clone counts as ready once its skill part exists. Below level 42 it is not waited
        // for, so tests at level 2 must not rely on it.
        stage.World.Until(() => stage.Me.m_kPet?.pet_property.level == level && (level < CloneLevel || stage.Me.m_kFenShen?.skill is not null));
        return stage;
    }
}
