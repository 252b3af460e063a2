namespace Yorunami.Pack;

/// <summary>
/// How far a unit has evolved (進化). Each step gives it another look and another name. When a unit awakens (覚醒), it gets one more
/// star, and keeps its look.
/// </summary>
public enum Evolution
{
    None,

    /// <summary>The unit has evolved once. In this look it awakens up to five stars.</summary>
    First,

    /// <summary>The unit has evolved for the second time, which gives it the sixth star.</summary>
    Second,
}
