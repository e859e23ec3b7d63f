/*
 * Registers the database that maps each type and grade of good to its model and icons. The table's
 * order is the data: a row's position gives the type and a column's position the grade, so moving
 * an entry changes both.
 */
using Engine;
using Game;

namespace Content;

/// <summary>How every good looks: as a unit, as an icon, and what makes and carries it.</summary>
internal static class GoodsCatalogue
{
    /// <summary>By type, the raw good first. All chains begin with water.</summary>
    private static readonly string[][] Goods =
    [
        ["wheat", "flour"],
        ["eggs", "mayonnaise"],
        ["cane", "sugar"],
        ["milk", "cheese"],
    ];

    /// <summary>
    /// Cheese is row 3, column 1, so it becomes type 4 with the model t4g2 and the offroader icon.
    /// The water entry put first has no model and takes index 0, which leaves each good at the
    /// index equal to its grade number.
    /// </summary>
    public static void Add() =>
        Assets.Add(
            "ResourceData/ResourceDB",
            () =>
                new ResourceDataBase([
                    .. Goods.Select(
                        (icons, i) =>
                            new ResourceDataHolder(
                                (ResourceType)(i + 1),
                                [
                                    new(null, Icon("WaterTower"), null, null),
                                    .. icons.Select(
                                        (icon, grade) =>
                                            new ResourceGradeData(
                                                Assets.Load<Template<BaseResourceView>>($"Goods/t{i + 1}g{grade + 1}"),
                                                Icon(icon),
                                                Icon(icon),
                                                Icon(grade == 0 ? "pickup" : "offroader")
                                            )
                                    ),
                                ]
                            )
                    ),
                ])
        );

    /// <summary>
    /// The result may be null, and it is passed on as it is.
    /// </summary>
    private static Sprite? Icon(string name) => Assets.Load<Sprite>("Icons/" + name);
}
