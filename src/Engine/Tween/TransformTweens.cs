namespace Yorunami.Engine;

public static class TransformTweens
{
    extension(Transform transform)
    {
        public Tween TweenPosition(Vector3 end, float seconds) =>
            Tween.To(transform, () => transform.Position, value => transform.Position = value, end, seconds);

        public Tween TweenLocalPosition(Vector3 end, float seconds) =>
            Tween.To(transform, () => transform.LocalPosition, value => transform.LocalPosition = value, end, seconds);

        public Tween TweenLocalX(float end, float seconds) => Tween.To(
            transform, () => transform.LocalPosition.X,
            x => transform.LocalPosition = transform.LocalPosition with { X = x }, end, seconds);

        public Tween TweenLocalY(float end, float seconds) => Tween.To(
            transform, () => transform.LocalPosition.Y,
            y => transform.LocalPosition = transform.LocalPosition with { Y = y }, end, seconds);

        public Tween TweenAnchored(Vector2 end, float seconds) =>
            Tween.To(transform, () => transform.AnchoredPosition, value => transform.AnchoredPosition = value, end, seconds);

        public Tween TweenAnchoredX(float end, float seconds) => Tween.To(
            transform, () => transform.AnchoredPosition.X,
            x => transform.AnchoredPosition = transform.AnchoredPosition with { X = x }, end, seconds);

        public Tween TweenAnchoredY(float end, float seconds) => Tween.To(
            transform, () => transform.AnchoredPosition.Y,
            y => transform.AnchoredPosition = transform.AnchoredPosition with { Y = y }, end, seconds);

        public Tween TweenScale(Vector3 end, float seconds) =>
            Tween.To(transform, () => transform.LocalScale, value => transform.LocalScale = value, end, seconds);

        public Tween TweenScale(float end, float seconds) => transform.TweenScale(new Vector3(end), seconds);

        public Tween TweenSize(Vector2 end, float seconds) =>
            Tween.To(transform, () => transform.Size, value => transform.Size = value, end, seconds);

        /// <summary>Turns the object to these angles, on each axis by the short way; see <see cref="Angles.ShortWay"/>.</summary>
        public Tween TweenRotation(Vector3 degrees, float seconds) => new ValueTween<Vector3>(
            transform, () => transform.LocalAngles, value => transform.LocalAngles = value, degrees, seconds,
            (a, b, t) => a + new Vector3(Angles.ShortWay(a.X, b.X), Angles.ShortWay(a.Y, b.Y), Angles.ShortWay(a.Z, b.Z)) * t);

        /// <summary>
        /// Moves from the present place through world points, on a smooth curve. The speed follows the tween's ease, however far
        /// the points are apart.
        /// </summary>
        public Tween TweenPath(IReadOnlyList<Vector3> waypoints, float seconds, int piecesBetweenPoints = 10)
        {
            var path = new CurvedPath([transform.Position, .. waypoints], piecesBetweenPoints);
            return Tween.Number(transform, 0, 1, seconds, share => transform.Position = path.At(share));
        }

        /// <summary>Shakes the object around its present place, less and less, and ends there.</summary>
        public Tween Shake(Vector3 strength, float seconds, float swingsPerSecond = 14)
        {
            var offset = Vector3.Zero;
            return Tween.Number(transform, 0, 1, seconds, share =>
            {
                // Each axis swings at a speed of its own. Otherwise the object would move to and fro on a line.
                var phase = share * seconds * swingsPerSecond * MathF.Tau;
                var next = strength * Vector3.Sin(phase * new Vector3(1, 1.37f, 0.71f)) * (1 - share);
                transform.LocalPosition += next - offset;
                offset = next;
            }).Eased(Ease.Linear);
        }
    }
}
