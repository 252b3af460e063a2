/*
 * Fails on purpose in what a battle asks of its stage or of a unit's figure, except in
 * CreateFigure, which hands out this same object as the figure of any unit. A battle can therefore
 * set up its units, and the calls that it later makes on their figures fail here as well.
 */
namespace Yorunami.Client.Tests;

/// <summary>A battle stage, and its figures, that throw an exception in every method.</summary>
internal sealed class BadStage : Component, IBattleStage, IUnitFigure
{
    public Vector3 Top => throw Failure;

    public Vector3 TopAtRest => throw Failure;

    public Vector3 Waist => throw Failure;

    public float Size => throw Failure;

    /// <summary>
    /// Makes a new exception at each throw. The message is the class's name, by which a test can
    /// tell this failure from others.
    /// </summary>
    private static InvalidOperationException Failure => new(nameof(BadStage));

    public BattleUIManage? OpenHud() => throw Failure;

    public IUnitFigure CreateFigure(BattleHero unit) => this;

    public SceneObject? LoadMap(string path, Color tint, SceneObject parent) => throw Failure;

    public SceneObject? LoadFormation(string path, SceneObject parent) => throw Failure;

    public void EnableCamera() => throw Failure;

    public void Perform(SkillEmitter action) => throw Failure;

    public void PlayEffect(MEffect effect, SceneObject place, IUnitFigure? figure) => throw Failure;

    public void DropTreasureBox(TreasureBoxData box) => throw Failure;

    public Vector3 PointOf(string name) => throw Failure;

    public void Enter() => throw Failure;

    public void ShowHpChange(HpChange change) => throw Failure;

    public void ShowBuff(ShownBuff buff) => throw Failure;

    public void RemoveBuff(ShownBuff buff) => throw Failure;

    public void FlashBuff(MAttachBuff buff) => throw Failure;

    public void Die() => throw Failure;

    public void Revive() => throw Failure;

    public void Win(bool isLastWave) => throw Failure;
}
