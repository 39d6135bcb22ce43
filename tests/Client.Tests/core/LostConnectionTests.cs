namespace Client.Tests;

public class LostConnectionTests
{
    /// <summary>Whatever the player answers when the connection is lost, he must end in the login scene or quit, and must be asked only
    /// once.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_comes_back_to_the_login(bool mayDialAgain)
    {
        using var world = new World();
        world.Login();
        world.CreateRole("青岚");
        Assert.True(world.Until(() => world.Main.getMessageCount >= 3), string.Join("\n", world.Texts));
        world.Main.isInGame = true;
        if (mayDialAgain) world.Main.c2s_CheckDownLine();
        else UIManager.Instance.ShowDialog(eDialogSureType.eDisconnect, "");
        Assert.Equal(mayDialAgain ? eDialogSureType.eReconnet : eDialogSureType.eDisconnect, DialogManager.Instance.SureType);

        DialogManager.Instance.Sure();
        Assert.True(world.Until(() => Scenes.Current == Constant.CREATE_ROLE_SCENE && !world.Main.isInGame), string.Join("\n", world.Texts));
        world.Until(() => false, limit: 15);
        Assert.Equal(Constant.CREATE_ROLE_SCENE, Scenes.Current);
        Assert.NotEqual(eDialogSureType.eReconnet, DialogManager.Instance.SureType);
        world.Login();
    }
}
