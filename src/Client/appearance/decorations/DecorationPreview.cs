/*
 * Previews one decoration on nodes that all kinds share. Show first makes the parts for the kind
 * visible, then draws the player's current portrait, and last puts the decoration's sprite on the
 * one image that its kind selects.
 */
namespace Qinglan;

/// <summary>Shows a bubble around sample words, a frame around the player's portrait, or a portrait alone.</summary>
sealed class DecorationPreview : Component
{
    [Child("talk")] Node talk = null!;
    [Child("title")] Node title = null!;
    [Child("title/titleKuang")] Image frame = null!;
    [Child("desc")] Label description = null!;

    public void Show(ZhuangBanVo vo)
    {
        var me = CharacterPlayer.character_property;
        Active = true;
        description.Text = ItemTemplate.Of(vo.id).discription;
        talk.Active = vo.Group_id == ZhuangBanManager.Bubble;
        // Any kind but Bubble shows the title node; a Portrait thus has talk off, title on and
        // frame off.
        title.Active = !talk.Active;
        frame.Active = vo.Group_id == ZhuangBanManager.Frame;
        talk.Get<Label>("talkBG").Text = LanguageManager.GetText("zhuangban_talk_desc");
        var portrait = title.Get<Image>("title");
        portrait.Sprite = ZhuangBanManager.Instance.SetCurrentTitleIcon(me.curUsedTitleID, me.career, (eUseSex)me.sex);
        // Copied before the last step, so the speaker keeps the portrait in use even when a new
        // one is previewed.
        talk.Get<Image>("speaker").Sprite = portrait.Sprite;
        (talk.Active ? talk.Get<Image>("nameBG") : frame.Active ? frame : portrait).Sprite = vo.IconName;
    }
}
