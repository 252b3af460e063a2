using System.Numerics;

namespace Yorunami.Pack;

/// <summary>
/// How a person is drawn: a body, and the faces that lie on it. All drawings are given as SVG elements on the same canvas.
/// </summary>
internal abstract class Look
{
    /// <summary>The files of the drawings.</summary>
    public abstract IEnumerable<string> Sources { get; }

    /// <summary>
    /// A text with everything on which the drawings depend beside the <see cref="Sources"/>, such as colours. When it changes,
    /// the pictures have to be made anew.
    /// </summary>
    public abstract string Fingerprint { get; }

    /// <summary>Where the person stands in a scene. The place is measured from the line at which figures end.</summary>
    public abstract Placing OnStage { get; }

    /// <summary>The middle of the face, and the zoom with which the face fills an icon.</summary>
    public abstract (Vector2 Point, float Zoom) Head { get; }

    /// <summary>The SVG elements of the figure without a face.</summary>
    public abstract string Body { get; }

    /// <summary>The part of the canvas that a face covers.</summary>
    public abstract Rect FaceFrame { get; }

    /// <summary>
    /// The SVG elements of the face with an expression, or null for a variant that would look like the plain face.
    /// </summary>
    /// <param name="variant">Whether the face blinks, talks or does neither.</param>
    public abstract string? Face(Expression expression, PictureMotion variant = PictureMotion.None);

    /// <summary>
    /// The SVG elements of only the eyes, mouth and brows of a face. Callers have to make sure that <see cref="Face"/> isn't null
    /// for the same variant.
    /// </summary>
    public virtual string Features(Expression expression, PictureMotion variant) => Face(expression, variant)!;

    /// <summary>The SVG elements of the figure with its face.</summary>
    public virtual string Whole(Expression expression) => Body + Face(expression);
}
