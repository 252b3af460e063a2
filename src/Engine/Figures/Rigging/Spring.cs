namespace Yorunami.Engine;

/// <summary>A value that follows another one like a weight on a spring: it comes late, and swings a little.</summary>
internal struct Spring
{
    // In seconds. With longer steps, a stiff spring would swing ever further.
    private const float LongestStep = 0.009f;

    private float speed;

    public float Value { get; private set; }

    public void Follow(float wanted, float stiffness, float damping, float seconds)
    {
        var steps = (int)MathF.Ceiling(seconds / LongestStep);
        for (var i = 0; i < steps; i++)
        {
            speed += ((wanted - Value) * stiffness - speed * damping) * seconds / steps;
            Value += speed * seconds / steps;
        }
    }
}
