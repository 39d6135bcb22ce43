/*
 * Passes changes of the player, his fight mode and his companions on to the corner view topLeft,
 * and draws the parts the HUD keeps itself: wealth, experience bar, kill value, rule panel and pet
 * icon. Wake must have created topLeft before the forwarding methods run. ShowPlayer calls several
 * of them when a map is entered. Experience and kill value are read from Me at each call, so a
 * change shows only once the matching method runs.
 */
namespace Qinglan;

// The player and his companions, most of which is drawn by <see cref="TopLeftView"/>.
partial class MainView
{
    [Child("top_left/wealth")] PlayerChange wealth = null!;
    [Child("top_left/PVPstate/fightState")] Node _fightState = null!;
    [Child("top_left/PVPstate/fightState/kill/number")] Label _pkValue = null!;
    [Child("top_left/PVPstate/ruleContent")] Node _ruleContent = null!;
    [Child("top_left/PVPstate/ruleContent/Background/mask")] Node _ruleClose = null!;
    [Child("top_left/pet")] Node _topLeftPet = null!;
    [Child("top_left/pet/icon")] Image petIcon = null!;
    [Child("top_left/pet/level")] Label petLevel = null!;
    [Child("bottom/exp/Exp_Function")] Slider _playerExpBar = null!;

    // ---- the player

    public void UpdatePlayerIcon() => topLeft.UpdatePlayerIcon();
    public void UpdatePlayerLevel() => topLeft.UpdatePlayerLevel();
    public void UpdatePlayerHP() => topLeft.UpdatePlayerHP();
    public void UpdatePlayerMP() => topLeft.UpdatePlayerMP();
    public void UpdatePlayerAnger() => topLeft.UpdatePlayerAnger();
    public void StartBianshen() => topLeft.StartBianshen();
    public void StopBianshen() => topLeft.StopBianshen();
    public void DisPlayBuffIconList() => topLeft.ShowBuffIconList(CharacterPlayer.sPlayerMe);
    public void UpdateTeamLeaderState(bool leads) => topLeft.ShowTeamLeaderObj(leads);

    public void UpdatePlayerPower()
    {
        wealth.OnPlayerProperty();
        wealth.OnPlayerAsset();
    }

    public void UpdatePlayerEXP()
    {
        long needed = RoleManager.ExperienceNeeded(Me.getLevel());
        // Dividing as double keeps the fraction: 250 of 1000 fills 0.25 of the bar. If no
        // experience is needed for the level, the bar is full, which also avoids a division by
        // zero.
        _playerExpBar.Value = needed > 0 ? (float)((double)Me.getExperience() / needed) : 1;
    }

    // ---- whom he fights

    public void changeFightState(int mode) => topLeft.changeFightState(mode);
    public void changeStateName() => topLeft.changeStateName();
    public void updatePkValue() => _pkValue.Text = $"杀气值：{Me.pkValue}";

    public void FightState(bool show)
    {
        topLeft.FightState(show);
        updatePkValue();
    }

    public void ShowRuleContent()
    {
        _fightState.Active = false;
        // The panel and the static flag change in one assignment, here and in CloseRuleContent, so
        // that they agree.
        _ruleContent.Active = UIManager.isOpenRule = true;
    }

    public void CloseRuleContent(Node clicked) => _ruleContent.Active = UIManager.isOpenRule = false;

    // ---- his companions

    public void UpdatePetInfo() => topLeft.UpdatePetInfo();
    public void UpdatePetHP() => topLeft.UpdatePetHP();
    public void HidePetInfo() => topLeft.HidePetInfo(false);
    public void SetFenShenInfo() => topLeft.UpdateFenShenInfo();
    public void UpdateFenShenHP() => topLeft.UpdateFenShenHP();
    public void UpdateFenShenMP() => topLeft.UpdateFenShenMP();

    public void SetPetIconShow(PetDataVo? pet)
    {
        petIcon.Active = petLevel.Active = pet is not null;
        petLevel.Text = pet is null ? "" : $"{pet.PetLv}";
        // Without a pet only the icon and level vanish; the surrounding _topLeftPet keeps its
        // state. With one it is switched on, as its children can't be seen while it is inactive.
        if (pet is null) return;
        _topLeftPet.Active = true;
        petIcon.Texture = TargetInfoView.PetPicture(pet.Id);
    }

    // ---- others

    public void ShowOrHideCheck() => topLeft.ShowOrHideCheck();
    public void HideCheck() => topLeft.HideCheck();
    public void DisplayDeletePanle(bool show) => topLeft.DisplayDeletePanle(show);
}
