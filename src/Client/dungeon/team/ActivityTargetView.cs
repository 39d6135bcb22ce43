/*
 * Shows a ready check with up to five member cells, a countdown and the buttons for the player's
 * answer. ActivityTargetManager holds the members and the start time. Its notifications reach the
 * view through the mediator, while clicks go from the button class straight to the manager. The
 * view itself keeps only the seconds it counts down between two notifications.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The members of a ready check with their answers, and the time that is left for them.</summary>
sealed class ActivityTargetView : UIBase
{
    const int TEAM_NUMBER_MAX = 5, CellStep = 120;

    [Child("time/time")] Label _time = null!;
    [Child("time/slider")] Slider _slider = null!;
    [Child("Btn")] Node btn = null!;
    [Child("sureTip")] Node _suretip = null!;
    [Child("teamPlayer/Grid")] Node grid = null!;

    int tempTime = ActivityTargetManager.Seconds;

    static ActivityTargetManager Check => ActivityTargetManager.Instance;

    public override ViewMediator Register() => new ActivityTargetMediactor(this);

    public void UpdatePlayerInfo()
    {
        var members = Check.TeamTargetList;
        for (int i = 0; i < TEAM_NUMBER_MAX; i++)
        {
            var cell = grid.Get<TeamMemTempView>($"{i}");
            cell.Active = i < members.Count && i < TeamManager.Instance.TeamMemList.Count;
            // Centres the row on zero: three members stand at -120, 0 and 120, two at -60 and 60.
            cell.Node.LocalPosition = new((i - (members.Count - 1) / 2f) * CellStep, 0, 0);
            if (cell.Active) cell.SetTeamMemInfo(members[i]);
        }
    }

    public void ShowTime()
    {
        // MSG_UPDATETIME can arrive while a countdown runs. Without this, two timers would lower
        // tempTime and the clock would run too fast.
        Cancel(waitTime);
        if (Check.Elapsed >= ActivityTargetManager.Seconds)
        {
            _time.Text = "0秒";
            Check.startTime = 0;
            return;
        }
        // Elapsed is below Seconds here, so the result lies between 1 and Seconds. After 5 of 20
        // seconds it is 15, and the slider stands at 0.75.
        tempTime = ActivityTargetManager.Seconds - (int)Check.Elapsed;
        waitTime();
        Every(1, 1, waitTime);
    }

    public void UpdateBtn(bool active) => (btn.Active, _suretip.Active) = (active, !active);

    void waitTime()
    {
        // Zero is still drawn; after that tempTime is -1 and further ticks change nothing.
        if (tempTime < 0) return;
        (_time.Text, _slider.Value) = ($"{tempTime}秒", (float)tempTime / ActivityTargetManager.Seconds);
        tempTime--;
    }
}

/// <summary>One member of a ready check.</summary>
sealed class TeamMemTempView : Component
{
    const string sureSprite = "IMG_zuduiquanren_1", waitSureSprite = "IMG_zuduiquanren_daiquanren";

    [Child("name")] Label name = null!;
    [Child("headSprite")] Image head = null!;
    [Child("sureTag")] Image tag = null!;

    public void SetTeamMemInfo(ActivityTargetVo vo)
    {
        bool waits = vo.stateSure == 0;
        (name.Text, head.Sprite) = (vo.name, ViewHelper.GetStringByCareerAndSex(vo.careerID, (eUseSex)vo.sex));
        (tag.Sprite, tag.Size) = waits ? (waitSureSprite, new Vector2(64, 28)) : (sureSprite, new Vector2(28));
        // Only the player's own cell switches the buttons, which stay visible while his answer is
        // 0.
        if (vo.roleId == CharacterPlayer.character_property.getRoleID()) Gate.Send(MSG_UPDATE_BTN, waits);
    }
}

sealed class ActivityTargetMediactor(ActivityTargetView view) : ViewMediator<ActivityTargetView>(view, MediatorName.TARGET_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_UPDATETEAMSTATE] = _ => View.UpdatePlayerInfo(),
        [MSG_UPDATETIME] = _ => View.ShowTime(),
        [MSG_UPDATE_BTN] = With<bool>(View.UpdateBtn),
    };
}

sealed class BtnActivitytargetMsg : Buttons
{
    const string BtnRefuse = "btnRefuse", BtnSure = "btnSure", Btn_Min = "btn_min", BG = "bg";

    static ActivityTargetManager Check => ActivityTargetManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        [BtnRefuse] = () => Answer(ActivityTargetManager.Refuse),
        [BtnSure] = () => Answer(ActivityTargetManager.Agree),
        [Btn_Min] = PutAside,
        [BG] = BringBack,
    };

    static void Answer(byte answer)
    {
        // The leader counts as agreed, so his clicks send no answer; a refusal only shows him a
        // message.
        if (!TeamManager.Instance.BSelfLeader()) Check.AskSure(answer);
        else if (answer == ActivityTargetManager.Refuse) ViewHelper.DisplayMessage("队长默认为确定状态，不可改变！");
    }

    void PutAside()
    {
        CloseWindow();
        Gate.Send(MSG_SHOWWAITTAG, true);
    }

    static void BringBack()
    {
        Check.openWindow();
        Gate.Send(MSG_SHOWWAITTAG, false);
        // openWindow sends the time only if the member list has entries; this one is sent for an
        // empty list too.
        Gate.Send(MSG_UPDATETIME);
    }
}
