/*
 * Checks that the parts, mounts, carts and shapes of a figure stay right while their models load.
 * Dressed builds a PlayerStage with tiny layouts and a bare figure; a test then makes requests and
 * calls Step, which lets pending loads finish. What counts is the order of requests and steps,
 * because a load may end after its request was replaced or withdrawn.
 */
using System.Numerics;

namespace Client.Tests;

/// <summary>Tests the parts, mounts and shapes of a figure.</summary>
public class AvatarTests
{
    const string Parts = "Models/Prefab/Test/";

    /// <summary>A part that was loaded before is available at once, before a part that was requested earlier. The latest request must count all the
    /// same.</summary>
    [Theory]
    [InlineData("v_r_weapon")]
    [InlineData("v_wing")]
    [InlineData("v_mantle")]
    public void The_latest_request_wins_a_place_whichever_load_ends_first(string place)
    {
        using var stage = Dressed();
        var (avatar, node) = (stage.Me.character_avatar!, stage.Me.getTagPoint(place)!);
        // Loading this part once makes later requests for it complete at once, without a step.
        Ask("quick");
        stage.Step(0.1f);

        Ask("slow");
        // The slow part is still loading here, so the next request overtakes it.
        Assert.Null(node.FindOrNull("slow(Clone)"));
        Ask("quick");
        Assert.Equal(["quick(Clone)"], node.Children.Select(n => n.Name));
        // Now the slow load ends, and its part must be dropped instead of replacing or joining the
        // newer one.
        stage.Step(0.1f);
        Assert.Equal(["quick(Clone)"], node.Children.Select(n => n.Name));

        Ask("late");
        // An empty name clears the place and must also cancel the pending load of "late".
        Ask("");
        stage.Step(0.1f);
        Assert.Empty(node.Children);
        Ask("last");
        // Recycling has to cancel the pending load too, or "last" would appear on a figure that
        // was given up.
        avatar.Recycle();
        stage.Step(0.1f);
        Assert.Empty(node.Children);

        void Ask(string name)
        {
            string path = name.Length > 0 ? Parts + name : "";
            // The wing is requested by ID, not by path, so entry 1 is replaced before each
            // request.
            WingManager.Instance.WingHashModel[1] = new() { wingModle = path, anim_path = "Models/Animation/Role/wuxuan/woman" };
            if (place == "v_wing") avatar.installWing(1, false);
            else if (place == "v_mantle") avatar.AddsuitEffect(path, false);
            else avatar.changeBodyPart(new() { body_part = BodyPart.BP_WEAPON, model_name = path }, null);
        }
    }

    [Fact]
    public void Mounts_carts_and_shapes_that_are_given_up_while_they_load_never_come()
    {
        using var stage = Dressed();
        var (me, avatar) = (stage.Me, stage.Me.character_avatar!);
        // Each of the three requests is withdrawn before the step, so its load ends with nobody
        // wanting the result.
        avatar.installMount(new() { model = Parts + "slow", size = 1 });
        me.DownMountByState(MountState.MS_NULL);
        avatar.ChangeToFairy(FairyType.FT_PERSON, FairyLevel.FL_LEVEL_1, me);
        avatar.StopFairy();
        me.Distortion(Parts + "late", me);
        me.StopDistortion();
        stage.Step(0.1f);
        Assert.False(me.Node.Parent.Exists || me.m_mount.Exists || me.M_fairy.Exists || me.M_Distortion.Exists);
    }

    [Fact]
    public void A_rider_keeps_his_size_moves_his_mount_and_gets_off_where_it_stands()
    {
        using var stage = Dressed();
        stage.World.Complaints.Allow("/slow/");   // this mount has no clips
        var me = stage.Me;
        me.character_avatar!.installMount(new() { model = Parts + "slow", size = 2 });
        stage.Step(0.1f);
        var mount = me.m_mount!.Node;
        // The rider hangs below a mount of scale 2, so a local scale of 0.5 keeps his overall size
        // at 1.
        Assert.Equal(("v_mount_main", 2f, 0.5f), (me.Node.Parent!.Name, mount.LocalScale.X, me.Node.LocalScale.X));
        me.tryMoveTo(new(503, 0, 8));
        // The rider's move is applied to the mount, and the height becomes 6 although 0 was
        // requested.
        Assert.Equal(new Vector3(503, 6, 8), mount.WorldPosition);
        me.DownMountByState(MountState.MS_NULL);
        // Getting off detaches the rider, puts him at the mount's own position rather than at the
        // raised seat, and restores his scale to 1.
        Assert.Equal((false, false, new Vector3(503, 6, 8), 1f), (mount.Exists, me.Node.Parent.Exists, me.Position, me.Node.LocalScale.X));
    }

    [Fact]
    public void An_escort_shows_a_cart_for_the_player_and_forbids_other_shapes()
    {
        using var stage = Dressed();
        var me = stage.Me;
        stage.Record.setNickName("青岚");
        // This buff starts the escort, so the shape requested on the next line must be refused.
        me.AddBuff(110251, 0, new int[10], 1000);
        me.Distortion(Parts + "slow", me);
        stage.Step(0.1f);
        // The cart is named after the player's nickname, and his head is hidden while it is shown.
        Assert.Equal(("青岚的镖车", false, false), (me.M_fairy!.GetProperty().GetName(), me.getTagPoint("v_head")!.Active, me.M_Distortion.Exists));
        me.ClearBuff(110251);
        Assert.Equal((false, true, false), (me.M_fairy.Exists, me.getTagPoint("v_head")!.Active, me.Node.Parent.Exists));
    }

    [Fact]
    public void A_new_head_keeps_the_hair_and_new_parts_of_a_hidden_figure_are_hidden()
    {
        using var stage = Dressed();
        var avatar = stage.Me.character_avatar!;
        // This head has a v_hair point of its own, so changing heads would lose the hair unless it
        // is moved to the new one.
        stage.Game.Add(Parts + "head.layout", "head node\n  face quad\n  v_hair node");
        avatar.changeBodyPart(new() { body_part = BodyPart.BP_FACE, model_name = Parts + "head" }, null);
        avatar.changeBodyPart(new() { body_part = BodyPart.BP_HAIR, model_name = Parts + "quick" }, null);
        stage.Me.Node.Get<RenderProperty>().HideGameObj();
        // The figure is already hidden when this head arrives, so its face must be switched off as
        // well.
        avatar.changeBodyPart(new() { body_part = BodyPart.BP_FACE, model_name = Parts + "head" }, null);
        var head = Assert.Single(stage.Me.getTagPoint("v_head")!.Children);
        Assert.Equal(("quick(Clone)", false), (Assert.Single(head.Find("v_hair").Children).Name, head.Get<Quad>("face").Enabled));
    }

    static PlayerStage Dressed()
    {
        var stage = new PlayerStage();
        foreach (string name in (string[])["quick", "slow", "late", "last"]) stage.Game.Add($"{Parts}{name}.layout", name + " node\n  v_mount_main node 0,1,0");
        // The figure's own children go first, so that the points created next are the only ones
        // with these names and start empty.
        stage.Me.Node.DestroyChildren();
        foreach (string place in (string[])["v_head", "v_r_weapon", "v_wing", "v_mantle"]) _ = new Node(place, stage.Me.Node);
        return stage;
    }
}
