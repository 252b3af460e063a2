namespace Yorunami.Client;

/// <summary>
/// How a model is put together. The model's row can be followed by rows that continue it. A row with a path attaches another
/// model. A row without a path sets the material or the scale of a part of the last model above it.
/// </summary>
public sealed class MUnitStructureList : DataBase
{
    private const int PathColumn = 5, KindColumn = 13;
    private const int MaterialKind = 3, ScaleKind = 4;

    public string path { get; private set; } = "";

    /// <summary>For an attached model, the name of the other model's part to which it is attached.</summary>
    public string codePos { get; private set; } = "";

    public string animation { get; private set; } = "";

    /// <summary>Half of the model's width in battle. If the number is 0 or less, the figure's own width counts.</summary>
    public float radius { get; set; }

    /// <summary>The height of the model in battle. If the number is 0 or less, the figure's own height counts.</summary>
    public float height { get; set; }

    public float uiOffsetX { get; private set; }
    public float uiOffsetY { get; private set; }
    public float zoom { get; set; } = 1;
    public List<MUnitMaterial> mUnitMaterials { get; private set; } = [];
    public List<MUnitObjScale> mUnitObjScales { get; private set; } = [];
    public List<MUnitStructureList> childItems { get; private set; } = [];

    /// <summary>Where the HP bar is while the unit is an enemy.</summary>
    public Vector3 hpPosTop { get; set; }

    /// <summary>Where the HP bar is while the unit is on the player's side.</summary>
    public Vector3 hpPosBottom { get; set; }

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        radius = row.Float(3);
        height = row.Float(4);
        uiOffsetX = row.Float(10);
        uiOffsetY = row.Float(11);
        zoom = row.Float(12);
        hpPosTop = Anchor(row, 14);
        hpPosBottom = Anchor(row, 15);
        DecodeModel(row);
        DecodeContinuations(row);
    }

    /// <summary>
    /// Despite its name, this fills the record with the values of another one. The models that are attached to the other model
    /// aren't copied.
    /// </summary>
    public void CopyTo(MUnitStructureList source)
    {
        id = source.id;
        name = source.name;
        description = source.description;
        radius = source.radius;
        height = source.height;
        path = source.path;
        codePos = source.codePos;
        animation = source.animation;
        uiOffsetX = source.uiOffsetX;
        uiOffsetY = source.uiOffsetY;
        zoom = source.zoom;
        hpPosTop = source.hpPosTop;
        hpPosBottom = source.hpPosBottom;
        mUnitMaterials = source.mUnitMaterials;
        mUnitObjScales = source.mUnitObjScales;
        childItems = [];
    }

    private void DecodeContinuations(TableReader row)
    {
        // A row without a path continues the last model even if the row has an id. So ReadContinuation can't be used here.
        var model = this;
        while (row.Read())
        {
            if (row.IsEmpty(PathColumn))
            {
                model.AddMaterialOrScale(row, row.Int(KindColumn));
            }
            else if (row.IsEmpty(0))
            {
                model = Attached(row);
                childItems.Add(model);
            }
            else
            {
                row.StepBack();
                return;
            }
        }
    }

    private static MUnitStructureList Attached(TableReader row)
    {
        var model = new MUnitStructureList
        {
            name = row[1],
            description = row[2],
            uiOffsetX = row.OptionalFloat(10),
            uiOffsetY = row.OptionalFloat(11),
            zoom = row.OptionalFloat(12, whenEmpty: 1),
        };
        model.DecodeModel(row);
        return model;
    }

    private void DecodeModel(TableReader row)
    {
        path = row[PathColumn];
        codePos = row[6];
        animation = row[7];

        // The row of a model can also set a material or a scale. Here the kinds 1 and 2 mean a material too. In the other rows
        // they mean nothing.
        int kind = row.Int(KindColumn);
        if (kind is 1 or 2) kind = MaterialKind;
        AddMaterialOrScale(row, kind);
    }

    private void AddMaterialOrScale(TableReader row, int kind)
    {
        if (kind == MaterialKind)
            mUnitMaterials.Add(new MUnitMaterial(materialPos: row[9], materials: row[8]));
        else if (kind == ScaleKind)
            mUnitObjScales.Add(new MUnitObjScale(scaleVale: row[6], zoom: row.Float(12))); // Here column 6 names the scaled part.
    }

    private static Vector3 Anchor(TableReader row, int column)
    {
        if (row[column].Split('|') is not [var x, var y, ..])
            throw row.Broken(column, "two numbers joined by '|'");
        return new Vector3(x == "" ? 0 : row.FloatOf(column, x), y == "" ? 0 : row.FloatOf(column, y), 0);
    }
}
