namespace Yorunami.Engine;

/// <summary>Plays <see cref="AnimationClip"/>s on its object and those below it.</summary>
public class Animator : AnimatorBase
{
    /// <summary>The first clip plays whenever the object becomes active.</summary>
    public List<AnimationClip> Clips { get; set; } = [];

    public override IReadOnlyList<Clip> States => Clips;

    protected override void Pose(Clip clip, float time)
    {
        var tracks = ((AnimationClip)clip).Tracks;
        for (var i = 0; i < tracks.Count; i++)
        {
            var target = tracks[i].ObjectPath.Length == 0 ? Owner : Owner.Find(tracks[i].ObjectPath);
            if (target != null) tracks[i].Apply(target, time);
        }
    }
}
