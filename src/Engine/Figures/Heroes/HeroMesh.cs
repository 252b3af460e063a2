using static Yorunami.Engine.PoseField;

namespace Yorunami.Engine;

/// <summary>Adds a hero's pieces to the mesh, bent along the skeleton.</summary>
internal sealed class HeroMesh(RigLayout rig, HeroBuild build, Pose pose, Skeleton skeleton, HeroSprings springs)
{
    // How far front hair, hats and rims move along with the face when the head turns, as a share of the face's own movement. It
    // is less than 1, so that the head keeps its outline.
    private const float OutlineSlide = 0.6f;

    private const float HairShiftPerTurn = 10;

    private const float UnseenSize = 0.01f;

    // How far a thing in the hand may reach below the feet, in canvas units. The floor is seen from above, so a thing that is
    // nearer to the viewer than the feet stands lower in the picture.
    private const float MostPropBelowFeet = 16;

    private const int TrunkRows = 9, HairRows = 8;

    // The places along a limb at which its picture can bend, as shares of the limb's length. −9 and 9 lie beyond the picture, and
    // stand for its ends.
    private static readonly float[] LimbRows = [-9, 0.2f, 0.32f, 0.42f, 0.5f, 0.58f, 0.68f, 0.82f, 9];

    private readonly FlatMesh mesh = FlatMesh.Shared;
    private Dictionary<string, Cutout> pieces = [];

    public void Add(Dictionary<string, Cutout> piecesOrRims, HeroBuild.Face face)
    {
        pieces = piecesOrRims;
        foreach (var part in rig.Draw)
        {
            switch (part)
            {
                case "hair-back": AddAllBehindBody(); break;
                case "arms -1": AddArms(level: -1); break;
                case "arms 0": AddArms(level: 0); break;
                case "arms 1": AddArms(level: 1); break;
                case "leg F": AddLeg(skeleton.FrontLeg, FootFTurn, toeDirection: 1); break;
                case "leg B": AddLeg(skeleton.BackLeg, FootBTurn, pose.Choices.ToeB); break;
                case "trunk": mesh.AddStrip(pieces[part], columns: 2, TrunkRows, new TrunkWarp(skeleton)); break;
                case "head": AddOnHead(part, columns: 5, rows: 5, pieces[part].IsRim ? OutlineSlide : 1); break;
                case "eyes": AddOnHead(face.Eyes, columns: 5, rows: 1); break;
                case "mouth": AddOnHead(face.Mouth, columns: 1, rows: 1); break;
                case "brows": AddOnHead(face.Brows, columns: 4, rows: 1); break;
                case "glasses": AddOnHead(part, columns: 6, rows: 1); break;
                case "hair-front": AddOnHead(part, columns: 5, rows: 4, OutlineSlide); break;
                case "wear": AddOnHead(part, columns: 4, rows: 3, OutlineSlide); break;
            }
        }
    }

    private void AddOnHead(string piece, int columns, int rows, float slide = 1) =>
        mesh.AddWarped(pieces.GetValueOrDefault(piece), columns, rows, new HeadWarp(skeleton, slide));

    private void AddAllBehindBody()
    {
        mesh.AddQuad(pieces.GetValueOrDefault("ground-back"), Matrix3x2.Identity);
        AddSeat();
        mesh.AddWarped(pieces.GetValueOrDefault("trunk-back"), columns: 6, rows: 14, new TrunkWarp(skeleton));
        AddOnHead("head-back", columns: 2, rows: 2, slide: 0);
        for (var strip = build.Hair.Length - 1; strip >= 0; strip--) AddHair(build.Hair[strip], springs.Swing(strip));
    }

    // Adds what the figure sits on or has put down. It stays on the ground when the figure jumps.
    private void AddSeat()
    {
        if (pose[Seat] <= UnseenSize) return;

        // The whole canvas moves with the body, and this moves the seat back to the ground. BodyY counts upwards, but on the
        // canvas y points down.
        var toGround = Matrix3x2.CreateTranslation(-pose[BodyX], pose[BodyY]);
        mesh.AddQuad(pieces.GetValueOrDefault("seat"), Matrix3x2.CreateScale(pose[Seat], rig.Ground) * toGround);
    }

    private void AddHair(HeroBuild.HairStrip strip, float swing)
    {
        var hair = pieces[strip.Piece];
        var headAngle = pose.Radians(HeadAngle);

        // When the face turns to one side, the hair behind the head comes out on the other side.
        var middle = strip.Middle - pose[Turn] * HairShiftPerTurn;

        // The middle of the last row that hangs, and its height in the drawing. At first, this is where the hair leaves the head.
        var lastPoint = Vector2.Transform(new Vector2(middle, strip.From), skeleton.Head);
        var lastY = strip.From;
        for (var row = 0f; row <= HairRows; row++)
        {
            var down = row / HairRows;
            var y = hair.PointAt(0, down).Y;

            // 0 where the hair is stiff, and 1 where it hangs loose. Its tips can be a little looser still.
            var looseness = Math.Clamp((y - strip.From) / (strip.To - strip.From), 0, 1.2f);

            // Stiff hair is tilted with the head. Loose hair takes only a quarter of the tilt, but it also swings.
            var tilt = headAngle * (1 - 0.75f * MathF.Min(1, looseness));
            var (sin, cos) = MathF.SinCos(tilt + swing * looseness);

            // Hair that is lifted, as in a fall, becomes shorter and broader.
            var lifted = springs.HairLift * looseness * strip.Soft;
            var centre = y <= strip.From
                ? Vector2.Transform(new Vector2(middle, y), skeleton.Head)
                : HangFromLastRow(y, new Vector2(-sin, cos), 1 - 0.6f * lifted);
            var across = new Vector2(cos, sin) * (1 + 0.35f * lifted);
            var (left, right) = VisibleSides(hair, (row - 1) / HairRows, (row + 1) / HairRows);
            AddPoint(left, side: -1);
            AddPoint(right, side: 1);

            // Hair that reaches the floor spreads to both sides.
            void AddPoint(float place, int side)
            {
                var point = centre + across * (hair.PointAt(place, 0).X - strip.Middle);
                mesh.Add(skeleton.AboveFloor(point, side), hair.UvAt(place, down));
            }
        }
        mesh.JoinGrid(1, HairRows);

        Vector2 HangFromLastRow(float y, Vector2 direction, float stretch)
        {
            lastPoint += direction * (y - lastY) * stretch;
            lastY = y;
            return lastPoint;
        }
    }

    // Returns from where to where a row of the mesh must reach. The mesh leaves out the empty sides of a picture, and its edge is
    // straight between two rows. So each row is wide enough for all that is visible between the rows above and below it.
    private static (float Left, float Right) VisibleSides(Cutout piece, float above, float below) =>
        piece.Coverage.Span(above, below);

    // Each arm has a level at which the pose wants it: behind the trunk (−1), in front of it (0) or in front of the head (1).
    private void AddArms(int level)
    {
        if (pose.Choices.LevelF == level)
            AddArm(skeleton.FrontArm, pose.Choices.HandF, "propF", side: 1, pose[ArmFReach], HandFTurn);
        if (pose.Choices.LevelB == level)
            AddArm(skeleton.BackArm, pose.Choices.HandB, "propB", side: -1, pose[ArmBReach], HandBTurn);
    }

    private void AddArm(Limb arm, string hand, string prop, int side, float reach, PoseField turn)
    {
        // The hand grows when the arm reaches further than its own length, which gives a punch its force.
        var size = new Vector2(MathF.Max(1, 0.3f + 0.7f * reach));

        // A thing in the back hand, whose side is −1, turns the other way.
        if (pose[Prop] > UnseenSize) AddProp(pieces.GetValueOrDefault(prop), arm, side * pose.Radians(PropTurn));
        AddEnd(pieces[hand], build.Hand, arm, size, AngleOf(arm.End - arm.Joint) - pose.Radians(turn));
        AddLimb(pieces["arm"], build.Arm, arm);
    }

    private void AddLeg(Limb leg, PoseField turn, int toeDirection)
    {
        AddLimb(pieces["leg"], build.Leg, leg);
        var thigh = AngleOf(leg.Joint - leg.Root);
        mesh.AddQuad(pieces.GetValueOrDefault("leg-shorts"), PlaceAt(leg.Root, build.Leg, Vector2.One, thigh));
        AddEnd(pieces["foot"], build.Foot, leg, new Vector2(toeDirection, 1), pose.Radians(turn));
    }

    // Adds a thing in a hand. A long thing in a low hand would reach into the floor. So it is moved up through the hand.
    private void AddProp(Cutout? piece, Limb arm, float angle)
    {
        if (piece == null) return;
        var place = PlaceAt(arm.End, build.Hand, new Vector2(pose[Prop]), angle);
        var lowest = MathF.Max(
            MathF.Max(Vector2.Transform(piece.PointAt(0, 0), place).Y, Vector2.Transform(piece.PointAt(1, 0), place).Y),
            MathF.Max(Vector2.Transform(piece.PointAt(0, 1), place).Y, Vector2.Transform(piece.PointAt(1, 1), place).Y));
        var depth = lowest - (skeleton.FloorY + MostPropBelowFeet);
        mesh.AddQuad(piece, depth <= 0 ? place : place * Matrix3x2.CreateTranslation(0, -depth));
    }

    private void AddEnd(Cutout? piece, HeroBuild.Pin pin, Limb limb, Vector2 size, float angle) =>
        mesh.AddQuad(piece, PlaceAt(limb.End, pin, size, angle));

    // The angle of a bone in radians; 0 if it hangs down.
    private static float AngleOf(Vector2 bone) => MathF.Atan2(-bone.X, bone.Y);

    private static Matrix3x2 PlaceAt(Vector2 end, HeroBuild.Pin pin, Vector2 size, float angle) =>
        Matrix3x2.CreateTranslation(-pin.At) * Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(angle)
            * Matrix3x2.CreateTranslation(end);

    private void AddLimb(Cutout piece, HeroBuild.Pin pin, Limb limb)
    {
        for (var row = 0; row < LimbRows.Length; row++)
        {
            var down = DownOf(row);
            var placeOnLimb = (piece.PointAt(0, down).Y - pin.At.Y) / limb.Length;

            var (left, right) = VisibleSides(piece, DownOf(row - 1), DownOf(row + 1));
            AddPoint(left);
            AddPoint(right);

            void AddPoint(float across)
            {
                var distance = piece.PointAt(across, 0).X - pin.At.X;
                mesh.Add(limb.Beside(placeOnLimb, distance, pin.Corner, pin.Hang), piece.UvAt(across, down));
            }
        }
        mesh.JoinGrid(1, LimbRows.Length - 1);

        // How far down a row is in the piece, from 0 at the top to 1 at the bottom.
        float DownOf(int row)
        {
            var y = pin.At.Y + LimbRows[Math.Clamp(row, 0, LimbRows.Length - 1)] * limb.Length;
            return Math.Clamp((y - piece.Bounds.Y) / piece.Bounds.Height, 0, 1);
        }
    }

    private readonly struct HeadWarp(Skeleton skeleton, float slide) : IWarp
    {
        public Vector2 Move(Vector2 point) => skeleton.OnHead(point, slide);
    }

    private readonly struct TrunkWarp(Skeleton skeleton) : IWarp
    {
        public Vector2 Move(Vector2 point) => skeleton.OnTrunk(point);
    }
}
