namespace Yorunami.Engine;

/// <summary>Lets a hero's hair and skirt swing behind the movement of head and hips.</summary>
internal sealed class HeroSprings(RigLayout.Springs tuning, HeroBuild.HairStrip[] hair)
{
    private const float SwaySpeed = 2.1f, SwayDelay = 0.9f, SwayRadians = 0.03f;
    private const float LiftStiffness = 150, LiftDamping = 14;
    private const float LeastSoft = 0.6f, MostPressed = 0.12f, MostLifted = 0.7f;

    private readonly Spring[] swings = new Spring[hair.Length];
    private Spring lift, skirt;
    private (Vector2 Head, Vector2 Hips)? before;

    public float HairLift => lift.Value;

    public float SkirtSwingRadians => skirt.Value;

    public float Swing(int strip) => swings[strip].Value;

    public void Step(Vector2 head, Vector2 hips, float elapsedSeconds, float seconds)
    {
        if (seconds <= 0) return;
        var headSpeed = (head - (before?.Head ?? head)) / seconds;
        var hipSpeed = (hips - (before?.Hips ?? hips)) / seconds;
        before = (head, hips);

        for (var i = 0; i < hair.Length; i++)
        {
            // The hair never hangs quite still: the strips sway a little, one after the other.
            var sway = MathF.Sin(elapsedSeconds * SwaySpeed - i * SwayDelay) * SwayRadians;
            var wanted = Drag(headSpeed.X * hair[i].Soft, tuning.Hair) + sway * hair[i].Soft;
            swings[i].Follow(wanted, tuning.Hair.Stiff / MathF.Max(LeastSoft, hair[i].Soft), tuning.Hair.Damp, seconds);
        }

        // As y points down, the speed is positive in a fall, which lifts the hair.
        var wantedLift = Math.Clamp(headSpeed.Y * tuning.Hair.Lift, -MostPressed, MostLifted);
        lift.Follow(wantedLift, LiftStiffness, LiftDamping, seconds);
        skirt.Follow(Drag(hipSpeed.X, tuning.Skirt), tuning.Skirt.Stiff, tuning.Skirt.Damp, seconds);
    }

    private static float Drag(float speed, RigLayout.SpringTuning spring) =>
        Math.Clamp(speed * spring.Drag, -spring.Max, spring.Max);
}
