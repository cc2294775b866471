using System.Reflection;
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Takes calls by name instead of having public operations of those names.</summary>
public interface IInvoke
{
    void Invoke(string name, object? parameters);
}

/// <summary>Brings the click of a control to the nearest view model above it that has the operation named in the template.</summary>
public class Binder : Component, IInvoke
{
    [NotCopied]
    public IViewModel? ViewModel { get; set; }

    /// <summary>The nearest view model on the object itself or above.</summary>
    public static IViewModel? FindViewModel(SceneObject? start)
    {
        for (var place = start; place != null; place = place.Parent)
        {
            if (place.Get<IViewModel>() is { } found)
                return found;
        }
        return null;
    }

    public static void InvokeCore(SceneObject owner, IViewModel? model, string functionName, object? parameters)
    {
        for (var place = owner; model != null; model = FindViewModel(place))
        {
            if (model is IInvoke invoke)
            {
                invoke.Invoke(functionName, parameters);
                return;
            }
            if (Operations.Call(model, functionName, parameters))
                return;
            if (place.Parent is null)
                break;
            place = place.Parent;
        }
        TellNobodyCan(owner, functionName);
    }

    public IViewModel? GetViewModel() => ViewModel;

    public void Invoke(string functionName) => Invoke(functionName, null);

    public virtual void Invoke(string functionName, object? parameters) => InvokeCore(Object, ViewModel, functionName, parameters);

    /// <summary>For an operation with several parameters.</summary>
    public void InvokeWith(string functionName, params object[] arguments)
    {
        for (var place = Object; place != null; place = place.Parent)
        {
            if (place.Get<IViewModel>() is { } model && model.GetType().GetMethod(functionName, Array.ConvertAll(arguments, argument => argument.GetType())) is { } operation)
            {
                operation.Invoke(model, BindingFlags.DoNotWrapExceptions, null, arguments, null);
                return;
            }
        }
        TellNobodyCan(Object, functionName);
    }

    protected override void Awake()
    {
        ViewModel = FindViewModel(Object);
        OnAwake();
    }

    protected virtual void OnAwake()
    {
    }

    private static void TellNobodyCan(SceneObject owner, string functionName) => World.Current.Log.Error($"Nobody above \"{owner.Name}\" can {functionName}.");
}
