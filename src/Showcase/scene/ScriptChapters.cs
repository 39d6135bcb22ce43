/*
 * Plays effects, interface prefabs, camera moves and skills in a running game and checks what
 * becomes of them. Each chapter lets a player enter, moves him into an empty cave with
 * WorldChapters.EnterEmptyCave, creates or calls what it shows, and then waits for conditions on
 * the live scene. Exhibit loads the effect templates for three of the chapters. The chapters work
 * on global state such as Time.Scale and the one CameraFollow, so a chapter that changes it has to
 * bring it back.
 */
using System.Numerics;

namespace Showcase;

/// <summary>Scripts that effects and layouts can contain, and scenes that only scripts of the server start.</summary>
static class ScriptChapters
{
    const int Whirl = 201003001;

    /// <summary>
    /// The name is appended to the gallery's path, so "veiled" loads "Effect/Gallery/veiled". The
    /// exclamation mark only quiets the compiler: a wrong name fails at the first use of the
    /// result.
    /// </summary>
    static Template Exhibit(string name) => Pack.BuiltIn.Load<Template>("Effect/Gallery/" + name)!;

    [Chapter]
    static void ScriptsOfEffects(Playing game)
    {
        WorldChapters.EnterEmptyCave(game.Enter(new(Level: 20)));
        var shown = Exhibit("scripts").Create(at: game.Me.Position);
        // Both parts are fetched while they exist, because the last check asks whether the sheet
        // is gone and needs the old reference for that.
        var (thrown, sheet) = (shown.Find("thrown"), shown.Get<Quad>("sheet"));
        game.Picture("sees them begin", settle: 0.15f).Picture("sees them go on", settle: 0.6f);
        game.Check(thrown.LocalPosition.Y > 0.3f && sheet.Offset != default && shown.Get<Quad>("scroll").Offset != default);
        var water = shown.Get<Quad>("pool").Texture;
        // The pool must show another texture after the wait, while the earlier one still exists:
        // changing the picture must not destroy the one before.
        game.Wait(0.2f).Check(water.Exists && shown.Get<Quad>("pool").Texture != water);
        game.Wait(6).Check(thrown.LocalPosition.X > 1.5f && !sheet.Exists && shown.All<Explosion>().Length == 0);

        UIManager.Instance.FadeToWhite(default, 1);
        game.Picture("sees all fade to white", settle: 0.6f);
        UIManager.Instance.FadeFromWhite(default, 0.5f);
        game.Gone("blackBg");
    }

    [Chapter]
    static void FlashesVeilsAndAPause(Playing game)
    {
        WorldChapters.EnterEmptyCave(game.Enter(new(Level: 20)));
        // Looks at the mesh parts below the player's own node, so flashes elsewhere in the scene
        // do not count.
        bool Flashes() => game.Me.Node.All<MeshPart>().Any(part => part.Material.Flash.A > 0);
        Exhibit("flashing").Create(game.Me.Node);
        // Waiting for on, off and on again tells repeated flashing from a single flash and from a
        // colour that stays.
        game.Await(Flashes).Await(() => !Flashes()).Await(Flashes);

        var veiled = Exhibit("veiled").Create(at: game.Me.Position + Vector3.UnitX);
        var golem = veiled.Get<MeshPart>("golem").Material;
        // The golem is translucent while this box is enabled. Disabling it below must bring the
        // alpha back to exactly 1.
        var veil = veiled.Find("veil").Add<HitBox>(box => box.Size = new(0.9f));
        game.Await(() => golem.Alpha < 0.5f).Await(Flashes).Picture("flashes beside a translucent golem", settle: 0.1f);
        veil.Enabled = false;
        game.Await(() => golem.Alpha == 1);
        veiled.Destroy();

        Exhibit("paused").Create(at: game.Me.Position);
        game.Picture("sees one fountain stand and one go on").Check(Time.Scale == 0);
        // The exhibit has set the global time scale to 0. It must be 1 again, or whatever follows
        // would stand still.
        Time.Scale = 1;
    }

    [Chapter]
    static void ScriptsOfTheInterface(Playing game)
    {
        WorldChapters.EnterEmptyCave(game.Enter(new(Level: 20)));
        var hud = MainView.mainView!.Node;
        var shown = Pack.BuiltIn.Load<Template>("UI/Prefab/Gallery/scripts")!.Create(hud);
        shown.SetLayer(hud.Layer);
        shown.Get<FightDisplayItem>("rows/item").Display("chest_earth", "q_blue", 2, "蒙尘的宝箱");
        shown.Get<FightDisplayPlayer>("rows/fighter").Display("face", "无名剑客", "30级", 1);
        var (loop, once, roll) = (shown.Get<Image>("loop"), shown.Find("once"), shown.Get<Slider>("rows/roll"));
        // The sprite's name is kept to prove that the loop has moved on to another frame.
        string first = loop.Sprite;
        SequenceAnimationEffectManager.GetInstance().playEffect(SequenceAnimationEffectConst.General_SuccessAlt, "frame", once, default, 128, 128, 50, 30);
        // A value strictly between 0 and 1 shows that the roll has begun and not yet ended. The
        // effect's frames appear as children of "once", which must be empty again after the next
        // wait.
        game.Picture("sees them play", settle: 0.2f).Check(loop.Sprite != first && once.Children.Any() && roll.Value is > 0 and < 1);
        game.Wait(0.4f).Check(!once.Children.Any()).Await(() => !roll.Exists, 20);
    }

    [Chapter]
    static void MovesOfTheCamera(Playing game)
    {
        WorldChapters.EnterEmptyCave(game.Enter(new(Level: 20)));
        var camera = CameraFollow.sCameraFollow!;
        // The mark stands 2 units beside the player, far more than the tolerance of 0.1 below, so
        // a camera that still looks at the player cannot pass for one that looks at the mark.
        var mark = new Node("mark") { WorldPosition = game.Me.Position + new Vector3(2, 0, 0) };
        bool LooksAtMark() => camera.Focus is { } focus && Vector3.Distance(focus, MapCameras.OnMap(mark.WorldPosition)) < 0.1f;
        int arrivals = 0;

        HeadBoardManager.GetInstance().SetHeadBoard(1, mark, "路标", 0);
        game.Check(mark.Children.Single() is { Active: false });
        camera.PlayCGAnim(7, 4, 45, 45, 0, 0, 0, 0, 1, mark, () => arrivals++);
        // When the move is over, its callback has run once and the camera has let go of its focus.
        game.Wait(0.8f).Check(LooksAtMark() && camera.Zoom < 0.9f).Await(() => arrivals == 1 && camera.Focus is null);

        // CloseToTarget is called again for each step until its callback raises arrivals from 1 to
        // 2. At most 200 steps of 0.02 seconds, about 4 seconds, are tried, so a camera that does
        // not arrive fails the check below instead of looping forever.
        for (int frame = 0; frame < 200 && arrivals == 1; frame++)
        {
            camera.CloseToTarget(mark, 5, 0, 45, 0.5f, 0.5f, () => arrivals++);
            if (arrivals == 1) game.Wait(0.02f);
        }
        game.Check(arrivals == 2 && LooksAtMark());

        camera.SetBindTran(mark);
        camera.LockSight();
        game.Wait(0.2f).Check(LooksAtMark());
        // The camera is bound to the player again before the state changes, and the chapter waits
        // until neither a state nor a focus is left over.
        camera.SetBindTran(game.Me.Node);
        camera.CurrentState = CameraFollow.FUNCK_STATE;
        game.Await(() => camera is { CurrentState: CameraFollow.NONE, Focus: null });

        // The boss is not on the map, so its entrance is shown with a copy of its figure.
        MonsterManager.Instance.showBossComing(3008, (uint)game.OnRealm.X + 4, (uint)game.OnRealm.Z, 0);
        game.Await(() => Global.m_bCameraCruise).Picture("sees the copy of a boss", settle: 0.8f);
        // The manager must not know a monster of this type, which shows that the figure seen is
        // only a copy.
        game.Check(MonsterManager.Instance.GetMonsterByType(3008).Count == 0).Await(() => !Global.m_bCameraCruise);
    }

    [Chapter]
    static void ShotsAndShownSkills(Playing game)
    {
        const uint waterSpirit = 3003;
        game.Enter(new(Level: 20, Career: 1, With: player => player.Role.State<Realm.SkillState>().Skills.Add(Whirl)));
        var cave = WorldChapters.EnterEmptyCave(game);
        var me = game.Me;
        me.m_kSkillAnimShowAppear.showSkill(Whirl);
        me.ChangeAppear(me.m_kSkillAnimShowAppear, true);
        // The skill is current at once, and ceases to be so when its showing ends.
        game.Check(me.m_kSkillAnimShowAppear.getCurrentSkillId() == Whirl).Await(() => me.m_kSkillAnimShowAppear.getCurrentSkillId() != Whirl);

        // So much health keeps the spirit alive through the shots and the whirl, since it is still
        // needed as the target at the end.
        cave.Spawn(Realm.Spots.At(game.Server, waterSpirit, game.OnRealm.X, game.OnRealm.Z + 3) with { Hp = 100000 });
        game.Await(() => MonsterManager.Instance.GetMonsterByType(waterSpirit).Count == 1);
        var spirit = MonsterManager.Instance.GetMonsterByType(waterSpirit)[0];
        // A missing node or component counts as not shot, so the same test serves to await the
        // missile's coming and its going.
        bool IsShot() => Scenes.Search("water(Clone)")?.GetOrNull<Missile>() is { Active: true };
        game.Await(IsShot).Picture("is shot at", settle: 0).Await(() => !IsShot());

        // The skill gets its owner before init, and the player gets his target before the skill
        // becomes his appearance.
        var whirl = new SkillWhirlWind(Whirl);
        whirl.setOwner(me);
        whirl.init();
        me.skill!.setSkillTarget(spirit);
        me.ChangeAppear(whirl, true);
        game.Picture("whirls after the spirit", settle: 0.5f).Await(() => !whirl.isActive());

        // The missile has no skill of its own here, so it is given the whirl. Its hit is
        // recognised by the fight shake of the camera.
        Exhibit("striking").Create(at: spirit.Position).Get<EffectMissile>().skill = whirl;
        game.Await(() => CameraFollow.sCameraFollow!.m_eShakeType == ECameraShakeType.CST_FIGHT_SHAKE);
    }
}
