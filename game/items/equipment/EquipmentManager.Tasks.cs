using System.Globalization;
using Tuppets.Progress;

namespace Tuppets.Items;

// The task to hand a thing to so many villagers.
public partial class EquipmentManager
{
    /// <summary>Leads to the stock when the thing is there, else to where it is made.</summary>
    public void CreateTaskAction(ITask task)
    {
        if (_productManager.GetTemplate(task.TaskParams["product_id"]) is { } product && _productManager.GetWarehouse() is { } warehouse)
            new EquipProductTaskAction(product, _messageBus, warehouse).Do();
    }

    private CountingTask CreateTask(Dictionary<string, string> taskParams, float startCount, bool active)
    {
        var productId = taskParams["product_id"];
        var task = new CountingTask(float.Parse(taskParams["amount"], CultureInfo.InvariantCulture), startCount, active, new EquipProgress(productId))
        {
            IconProvider = new ProductTaskIconProvider(productId),
            Action = CreateTaskAction,
        };
        task.AddTrigger(new EquipTrigger(_messageBus, productId));
        return task;
    }
}
