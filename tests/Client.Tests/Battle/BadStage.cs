namespace Yorunami.Client.Tests;

/// <summary>A stage, and its figures, that never report the end of a show, report it too often, or throw.</summary>
internal sealed class BadStage : Component, IBattleStage, IUnitFigure
{
    public Misconduct Misconduct { get; set; }

    public Vector3 Top => default;

    public Vector3 TopAtRest => Top;

    public Vector3 Waist => Top;

    public float Size => 1;

    public bool IsEntering => false;

    public Vector3 PointOf(string name) => default;

    public void DropTreasureBox(TreasureBoxData box) => Report(null);

    public static void Equip(SceneObject scene, Misconduct misconduct)
    {
        scene.Add<BadStage>().Misconduct = misconduct;
        scene.Add<SilentCanvas>();
    }

    public SceneObject? LoadMap(string path, Color tint, SceneObject parent) => null;

    public SceneObject? LoadFormation(string path, SceneObject parent) => null;

    public IUnitFigure CreateFigure(BattleHero unit) => this;

    public void Perform(SkillEmitter action) => Report(() =>
    {
        action.HitAll();
        action.Finish();
    });

    public void PlayEffect(MEffect effect, SceneObject target, IUnitFigure? subject, Action finished) => Report(finished);

    public void Die(Action finished) => Report(finished);

    public void Win(bool isLastWave, Action finished) => Report(finished);

    public void EnableCamera() => Report(null);

    public void Enter() => Report(null);

    public void TakeHit(HpChange change) => Report(null);

    public void ShowBuff(ShownBuff buff) => Report(null);

    public void RemoveBuff(ShownBuff buff) => Report(null);

    public void FlashBuff(MAttachBuff buff) => Report(null);

    public void Revive() => Report(null);

    private void Report(Action? end)
    {
        if (Misconduct == Misconduct.Throws)
        {
            throw new InvalidOperationException(nameof(BadStage));
        }

        if (Misconduct == Misconduct.Repeats && end is not null)
        {
            end();
            end();
            Delay(end, 1);
        }
    }
}
