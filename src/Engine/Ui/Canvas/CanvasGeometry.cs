namespace Yorunami.Engine;

/// <summary>Converts between the screen and rectangles on a canvas. A canvas is seen straight on, so z doesn't matter.</summary>
public static class CanvasGeometry
{
    extension(Transform transform)
    {
        /// <summary>The upright rectangle on the screen that encloses the object's own rectangle.</summary>
        public Rect ScreenRect => transform.Rect.Through(transform.FlatMatrix * Canvas.WorldToScreen);

        internal Matrix3x2 FlatMatrix
        {
            get
            {
                var world = transform.WorldMatrix;
                return new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
            }
        }

        /// <summary>
        /// A point of the screen in the object's own space. For an object that is scaled to nothing, it is the pivot.
        /// </summary>
        public Vector2 ScreenToLocal(Vector2 point) =>
            Matrix3x2.Invert(transform.FlatMatrix * Canvas.WorldToScreen, out var inverse)
                ? Vector2.Transform(point, inverse)
                : default;

        public bool ContainsScreenPoint(Vector2 point, float margin = 0) =>
            Matrix3x2.Invert(transform.FlatMatrix * Canvas.WorldToScreen, out var inverse)
            && transform.Rect.Grown(margin).Contains(Vector2.Transform(point, inverse));
    }

    extension(Rect rect)
    {
        public Rect Grown(float margin) => Rect.Between(rect.Min - new Vector2(margin), rect.Max + new Vector2(margin));

        /// <summary>The upright rectangle that encloses this one after the transformation.</summary>
        public Rect Through(Matrix3x2 matrix)
        {
            var centre = Vector2.Transform(rect.Centre, matrix);

            // The sides may be slanted now. What they cover along x and y, added up, is the size of the upright rectangle.
            var lowerSide = matrix.X * rect.Width;
            var leftSide = matrix.Y * rect.Height;
            var halfSize = (Vector2.Abs(lowerSide) + Vector2.Abs(leftSide)) / 2;
            return Rect.Between(centre - halfSize, centre + halfSize);
        }
    }
}
