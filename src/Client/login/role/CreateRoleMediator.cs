/*
 * Turns notifications into calls on the window for creating a role. Once the server accepts a
 * name, NetErrorMessage.NameChecked sends MSG_CREATEROLE_CALLBACK, which starts the story.
 */
namespace Qinglan;

sealed class CreateRoleMediator(CreateRoleView view) : ViewMediator<CreateRoleView>(view, MediatorName.CREATEROLE_MEDIATOR)
{
    /// <summary>
    /// The bodies are cast unchecked, so a sender must pass the type used here, such as a string
    /// for a name or an error.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_CREATEROLE_SETNAME] = name => View.nameInput.Text = (string)name!,
        [MsgConstant.MSG_CREATEROLE_CREATE] = _ => View.Create(),
        [MsgConstant.MSG_CREATEROLE_SELECT_CAREER] = With<int>(hero => View.SelectHero(RoleLook.Heroes[hero])),
        [MsgConstant.MSG_CREATEROLE_ROLL_NAME] = _ => View.RollName(),
        [MsgConstant.MSG_CREATEROLE_ERROR] = text => View.ShowError((string)text!),
        [MsgConstant.MSG_CREATEROLE_CALLBACK] = _ => View.playeCreateRoleCutScene(),
        [MsgConstant.MSG_CREATEROLE_CUTSCENE] = _ => View.playeCreateRoleCutScene(),
        [MsgConstant.MSG_CREATEROLE_SELECT_HAIR] = look => View.Wear((RoleLook)look!),
    };
}
