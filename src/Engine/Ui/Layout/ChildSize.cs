namespace Yorunami.Engine;

/// <summary>Who decides how large a group's children are.</summary>
public enum ChildSize
{
    /// <summary>They keep their size, or that of their own fitter.</summary>
    Own,

    Preferred,

    /// <summary>They fill the group; along its direction they share the spare room equally.</summary>
    Stretched,
}
