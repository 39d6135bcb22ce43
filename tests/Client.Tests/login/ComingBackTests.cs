namespace Client.Tests;

public class ComingBackTests
{
    /// <summary>However often the player logs in and out, the login scene must be the same, and nothing of the former role may be left.</summary>
    [Fact]
    public void Logging_out_and_in_a_hundred_times_leaves_nothing_behind()
    {
        using var world = new World();
        world.Login();
        world.CreateRole("青岚");
        Assert.True(world.Until(() => world.Main.getMessageCount >= 3), string.Join("\n", world.Texts));
        int expected = 0;
        for (int i = 0; i < 100; i++)
        {
            world.Main.BackToLogin(null);
            Assert.True(world.Until(() => Scenes.Current == Constant.CREATE_ROLE_SCENE && world.Main.getMessageCount == 0
                && SelectServer.instance.Exists), $"{i}: {string.Join("\n", world.Texts)}");
            world.Until(() => false, 0.5f);
            Assert.Empty(RoleListManager.Instance.Roles);
            Assert.Equal(0u, RoleListManager.Instance.SelectedId);
            Assert.Equal(0, CharacterPlayer.character_property.getRoleID());
            Assert.Null(CharacterPlayer.sPlayerMe);
            int count = Count();
            if (i == 3) expected = count;
            if (i > 3) Assert.Equal(expected, count);

            // The realm limits how often a player can log in, so the test waits.
            world.Server.Step(5);
            world.Login();
            Assert.Equal("青岚", Assert.Single(RoleListManager.Instance.Roles).Name);
            RoleListManager.Instance.Enter(RoleListManager.Instance.Roles[0]);
            Assert.True(world.Until(() => world.Main.getMessageCount >= 3), $"{i}: {string.Join("\n", world.Texts)}");
        }
    }

    [Fact]
    public void The_next_role_finds_neither_the_talk_nor_the_aura_of_the_last()
    {
        using var world = new World().Enter();
        TalkManager.Instance.AddSystemLine("earlier");
        Global.u16CittaArray[0] = 60;
        world.Main.BackToLogin(null);
        Assert.True(world.Until(() => Scenes.Current == Constant.CREATE_ROLE_SCENE));
        Assert.Empty(TalkManager.Instance.Contents);
        Assert.Equal((false, 0), (Global.m_bInGame, Global.u16CittaArray.Sum()));
    }

    [Fact]
    public void A_role_that_cannot_be_read_says_so_and_another_can_still_be_played()
    {
        using var world = new World();
        var roles = world.Server.Accounts.Find("mei")!.Roles;
        roles.AddRange([new() { Id = 1, Name = "甲", Career = 1, Sex = 1 }, new() { Id = 2, Name = "乙", Career = 1, Sex = 1 }]);
        roles[0].States.Unreadable.Add("bag");
        world.Login();
        RoleListManager.Instance.Enter(RoleListManager.Instance.Roles[0]);
        world.Until(() => false, 25);
        Assert.Contains(world.Texts, text => text.Contains("存档无法读取"));
        RoleListManager.Instance.Enter(RoleListManager.Instance.Roles[1]);
        Assert.True(world.Until(() => world.Main.getMessageCount >= 3), string.Join("\n", world.Texts));
    }

    static int Count() => ClientStage.Roots.Sum(Count);
    static int Count(Node node) => 1 + node.Children.Sum(Count);
}
