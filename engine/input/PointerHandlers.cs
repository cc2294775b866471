namespace Engine;

// A component gets the events whose interfaces it implements. They go to the nearest object above the pointer that answers them.

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Down and up on the same object, without a drag between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Unlike the others these reach every object above the pointer.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}

public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Something was dragged here and let go. Comes before the end of the drag.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}

public interface IScroll
{
    void OnScroll(PointerEvent pointer);
}

/// <summary>Chosen by key or by code, as if it had been clicked.</summary>
public interface ISubmit
{
    void OnSubmit();
}

public interface ISelect
{
    void OnSelect();
}

public interface IDeselect
{
    void OnDeselect();
}

/// <summary>Gets the keys while its object is selected, before anybody else looks at them.</summary>
public interface ITakesKeys
{
    void OnKeys(InputState input);
}
