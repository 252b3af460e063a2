/*
 * Keeps a battle's timing without drawing it: maps and formations are null, figures are
 * SilentFigure objects, and timers on this component report hits and ends.
 */
namespace Yorunami.Client;

/// <summary>The stage of a battle without a picture. Everything takes as long as it does when drawn.</summary>
public sealed class SilentStage : Component, IBattleStage
{
    private const float BlowHit = 0.55f;
    private const float BlowLength = 1.1f;
    private const float SkillHit = 1.1f;
    private const float SkillLength = 1.9f;
    private const float LongestEffect = 3;

    public SceneObject? LoadMap(string path, Color tint, SceneObject parent) => null;

    public SceneObject? LoadFormation(string path, SceneObject parent) => null;

    public IUnitFigure CreateFigure(BattleHero unit) => new SilentFigure(unit);

    public void EnableCamera()
    {
    }

    public void DropTreasureBox(TreasureBoxData box)
    {
    }

    public void Perform(SkillEmitter action)
    {
        // The hits land before the end: at 0.55 of 1.1 seconds for an ordinary attack, at 1.1 of
        // 1.9 otherwise.
        Delay(action.HitAll, action.IsOrdinaryAttack ? BlowHit : SkillHit);
        Delay(action.Finish, action.IsOrdinaryAttack ? BlowLength : SkillLength);
    }

    /// <summary>
    /// A delay of 1 and a life of 4 end after 3 seconds, not 5.
    /// </summary>
    public void PlayEffect(MEffect effect, SceneObject target, IUnitFigure? subject, Action finished) =>
        Delay(finished, Math.Min(effect.delayTime + effect.lifeTime, LongestEffect));
}
