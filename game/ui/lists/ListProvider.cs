using Engine;
using Tuppets.App;

namespace Tuppets.Ui;

/// <summary>Shows a collection as rows, one for each element. The owner fills them.</summary>
public class ListProvider<Type, Comp>(ListConfig config)
    where Comp : class
{
    public delegate void UpdateViewModel(Comp comp, Type data);

    public UpdateViewModel UpdateDelegate { get; set; } = null!;

    /// <summary>Builds all rows anew.</summary>
    public void UpdateData(IEnumerable<Type> data)
    {
        var rows = config.LayoutGroup.Object;
        rows.DestroyChildren();
        foreach (var element in data)
            UpdateDelegate(Things.Copy(config.Prefab, rows).Get<Comp>()!, element);
    }
}
