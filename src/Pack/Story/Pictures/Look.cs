using System.Numerics;

namespace Yorunami.Pack;

/// <summary>
/// How a person is drawn: a body, and the faces that lie on it. All drawings are given as SVG elements on the same canvas.
/// </summary>
internal abstract class Look
{
    public abstract IEnumerable<string> Sources { get; }

    /// <summary>
    /// A text with everything on which the drawings depend beside the <see cref="Sources"/>, such as colours. When it changes,
    /// the pictures have to be made anew.
    /// </summary>
    public abstract string Fingerprint { get; }

    /// <summary>
    /// Where the person stands in a scene. Figures are cut off at a line behind the text box. On this line y is 0, and below it y
    /// is positive.
    /// </summary>
    public abstract Placing OnStage { get; }

    /// <summary>The middle of the face, and the zoom for <see cref="FacePictures"/>.</summary>
    public abstract (Vector2 Point, float Zoom) FaceView { get; }

    public abstract string Body { get; }

    public abstract Rect FaceFrame { get; }

    /// <summary>
    /// The SVG elements of the face with an expression, or null if the motion wouldn't change how the face looks. The rest of
    /// the figure may be in them too.
    /// </summary>
    public abstract string? Face(Expression expression, PictureMotion motion = PictureMotion.None);

    /// <summary>
    /// The SVG elements of only the eyes, mouth and brows of a face. This may only be called for a motion for which
    /// <see cref="Face"/> returns something.
    /// </summary>
    public virtual string Features(Expression expression, PictureMotion motion) => Face(expression, motion)!;

    public virtual string Whole(Expression expression) => Body + Face(expression);
}
