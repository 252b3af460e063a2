namespace Yorunami.Engine;

/// <summary>A damped spring that follows a wanted value.</summary>
internal struct Spring
{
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
