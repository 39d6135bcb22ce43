/*
 * Moves the owner each frame along a random level direction; once the drawn time has run out, the
 * next frame draws a new direction and time.
 */
namespace Qinglan;

/// <summary>For scripts: a goblin runs without a goal and changes its direction all the time, until it shows something else.</summary>
sealed class GoblinRunAppear() : MoveAppear(BATTLE_STATE.BS_GOBLIN_RUN)
{
    const float m_fRunAwaryMinDuration = 0.1f, m_fRunAwaryMaxDuration = 1;

    float m_fRunAwaySaveTime, m_fRunAwayTime;
    Vector3 m_vecRunAwayDir;
    bool m_bNextWay = true;

    public override void update(float delta)
    {
        owner.playAnimation("run");
        m_fRunAwayTime += delta;
        if (m_bNextWay) ChooseWay();
        owner.FaceAlong(m_vecRunAwayDir);
        Shift(m_vecRunAwayDir * (Speed * delta));
        // With 0.5 s drawn and frames of 0.2 s, the third frame reaches 0.6 and ends this
        // direction.
        if (m_fRunAwayTime > m_fRunAwaySaveTime) (m_bNextWay, m_fRunAwayTime) = (true, 0);
    }

    void ChooseWay()
    {
        m_fRunAwaySaveTime = Between(m_fRunAwaryMinDuration, m_fRunAwaryMaxDuration);
        // Normalizing a zero vector would give NaN, so a zero draw stays zero and moves nobody.
        var way = new Vector3(Between(-1, 1), 0, Between(-1, 1));
        (m_vecRunAwayDir, m_bNextWay) = (way == default ? default : Vector3.Normalize(way), false);
    }

    static float Between(float least, float most) => float.Lerp(least, most, Dice.Shared.NextSingle());
}
