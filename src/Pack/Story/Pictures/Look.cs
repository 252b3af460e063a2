using System.Numerics;

namespace Yorunami.Pack;

/// <summary>How somebody is drawn: a body, and faces that lie on it. All drawings are SVG elements on one canvas.</summary>
internal abstract class Look
{
    public abstract IEnumerable<string> Sources { get; }

    /// <summary>Whatever else the drawings depend on.</summary>
    public abstract string Fingerprint { get; }

    /// <summary>Where it stands in a scene, seen from the line at which figures end.</summary>
    public abstract Placing OnStage { get; }

    /// <summary>The middle of the face, and the zoom at which that fills an icon.</summary>
    public abstract (Vector2 Point, float Zoom) Head { get; }

    public abstract string Body { get; }

    /// <summary>The part of the canvas that a face replaces.</summary>
    public abstract Rect FaceFrame { get; }

    /// <summary>None where a variant would look like the plain face.</summary>
    public abstract string? Face(Expression expression, PictureMotion variant = PictureMotion.None);

    /// <summary>What a face has of its own. It covers the body only there: while both fade, all that is drawn twice stands out.</summary>
    public virtual string Features(Expression expression, PictureMotion variant) => Face(expression, variant)!;

    public virtual string Whole(Expression expression) => Body + Face(expression);
}
