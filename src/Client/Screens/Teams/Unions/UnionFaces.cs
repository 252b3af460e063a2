/*
 * Shows one unit icon per member, creating faces when there are too few and hiding the surplus for
 * later calls to reuse.
 */
namespace Yorunami.Client;

public sealed class UnionFaces : Component
{
    private readonly List<GameImage> faces = [];

    public void Show(IReadOnlyList<UserUnitData?> members)
    {
        while (faces.Count < members.Count)
        {
            faces.Add(ResoucesManage.LoadPrefab<GameImage>(PrefabPaths.UNIT_UNION_FACE_PATH, Owner)!);
            faces[^1].Transform.Size = new Vector2(Transform.Height);
        }

        foreach (var (index, face) in faces.Index())
        {
            face.Owner.SetActive(index < members.Count);
            // A null member still takes up a face, which gets the NoUnit icon.
            if (index < members.Count) UIIconFactory.GetUnitIcon(members[index]?.mUnitId ?? UIIconFactory.NoUnit, face);
        }
    }
}
