namespace Yorunami.Engine;

public enum ChildSize
{
    /// <summary>The children keep their size. One that fits itself to its content has the size that it needs for that.</summary>
    Own,

    /// <summary>The children get the size that their content needs.</summary>
    Preferred,

    /// <summary>The children fill the group. Along the group's direction they share the spare room equally.</summary>
    Stretched,
}
