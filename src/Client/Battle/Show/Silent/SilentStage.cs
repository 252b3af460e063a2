/*
 * Answers the battle's calls without drawing: null makes the battle supply its own HUD, map
 * objects and places, while each unit still gets a figure to call.
 */
namespace Yorunami.Client;

/// <summary>The stage of a battle without a picture.</summary>
public sealed class SilentStage : Component, IBattleStage
{
    public BattleUIManage? OpenHud() => null;

    public SceneObject? LoadMap(string path, Color tint, SceneObject parent) => null;

    public SceneObject? LoadFormation(string path, SceneObject parent) => null;

    public IUnitFigure CreateFigure(BattleHero unit) => new SilentFigure(unit);

    public void EnableCamera() { }

    /// <summary>
    /// This can stay empty because SkillEmitter schedules the hits and the end itself.
    /// </summary>
    public void Perform(SkillEmitter action) { }

    public void PlayEffect(MEffect effect, SceneObject place, IUnitFigure? figure) { }

    public void DropTreasureBox(TreasureBoxData box) { }
}
