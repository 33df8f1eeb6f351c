// The words of the engine that every file of the game uses without naming the engine.
#pragma once

namespace engine {
template <class T>
class Ref;
class Scope;
template <class T = void>
class Task;
template <class... A>
class Signal;
template <class T>
class Observable;
template <class T>
class List;
class Object;
class Node;
class Component;
}  // namespace engine

using engine::Component;
using engine::List;
using engine::Node;
using engine::Observable;
using engine::Ref;
using engine::Scope;
using engine::Signal;
using engine::Task;
